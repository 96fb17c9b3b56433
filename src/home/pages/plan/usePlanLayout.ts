import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { spacing } from '@/design/tokens'
import { isTablet } from '@/design/type'
import { GOALS_HEIGHT_RATIO } from '@/shell-canvas/geometry/historyStack'
import { contentTop, LINE } from '@/shell-canvas/geometry/layout'
import { cardTargets } from '@/shell-canvas/geometry/targets'
import { useContentColumn } from '../useContentColumn'

const BUTTON_HEIGHT = spacing[64]
/** Height of the area with the chevron above the card. */
const CARD_DROP = 20 + spacing[24]

/** Positions of the card, the goals and the button, from top to bottom. Centred on tall tablets. */
export function usePlanLayout(stepCount: number, hasNextChapter: boolean) {
  const { height } = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const column = useContentColumn()
  const goalsHeight = column.width * GOALS_HEIGHT_RATIO
  const top = contentTop(insets.top) + CARD_DROP
  const heightBelowCard = spacing[16] + goalsHeight + spacing[16] + BUTTON_HEIGHT
  const naturalHeight =
    cardTargets(top, stepCount, hasNextChapter).bottom + heightBelowCard + insets.bottom + spacing[24]
  const centeringOffset = isTablet ? Math.max(0, (height - naturalHeight) / 2) : 0

  const card = cardTargets(top + centeringOffset, stepCount, hasNextChapter)
  const goals = { top: card.bottom + spacing[16], height: goalsHeight }
  return {
    column,
    card,
    goals,
    buttonTop: goals.top + goals.height + spacing[16],
    height: card.bottom + heightBelowCard,
    /** Moves the canvas's card up, because this page has no title above it. */
    cardTopOffset: LINE.labelM + spacing[16] - spacing[24] - centeringOffset,
  }
}
