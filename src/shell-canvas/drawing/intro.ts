import type { SkPicture } from '@shopify/react-native-skia'
import { radius } from '@/design/tokens'
import type { ChapterIcon } from '../chapters'
import { INTRO_ICON } from '../geometry/intro'
import { white } from './colors'
import { drawIcon, iconPicture } from './icons'
import { fillBox, record } from './pen'

const pictures = new Map<string, SkPicture>()

/** Returns the card that introduces a chapter, without its texts. Cached, because animations only move and scale it. */
export function introPicture(icon: ChapterIcon, width: number, height: number) {
  const key = [icon, width, height].join()
  const picture =
    pictures.get(key) ??
    record((pen) => {
      fillBox(pen, { x: 0, y: 0, width, height }, radius.large, white)
      drawIcon(pen, iconPicture(icon), { ...INTRO_ICON, x: (width - INTRO_ICON.size) / 2 })
    })
  pictures.set(key, picture)
  return picture
}
