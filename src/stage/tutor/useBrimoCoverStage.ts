import { useState } from 'react'
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native'
import { isTablet, TABLET_MAX_CONTENT_WIDTH } from '@/design/type'
import { BRIMO_ARTBOARD_HEIGHT, BRIMO_ARTBOARD_WIDTH } from './teleportGeometry'

/**
 * Returns the style of a view with the proportions of the character's artboard. It covers the view that has
 * `onLayout`, and is centred in it.
 */
export function useBrimoCoverStage() {
  const window = useWindowDimensions()
  const [measured, setMeasured] = useState<{ width: number; height: number }>()
  const viewport = measured ?? window
  return {
    onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      if (layout.width !== measured?.width || layout.height !== measured.height) {
        setMeasured({ width: layout.width, height: layout.height })
      }
    },
    viewportHeight: viewport.height,
    ...coverStage(viewport.width, viewport.height, isTablet),
  }
}

/**
 * Limits the width that determines the scale, as a fraction of the height. Without a limit, the top bar of the home
 * would cover the tutor's head on tablets that are held sideways and on unfolded phones. The limit for phones is lower,
 * because they show the tutor higher.
 */
const MAX_WIDTH_TO_HEIGHT = { tablet: 0.9, phone: 0.7 }

/**
 * Returns the scale and style of the stage. In wide windows, the scale depends on the width of the content column, but
 * the stage is centred in the whole view.
 */
export function coverStage(viewportWidth: number, viewportHeight: number, onTablet: boolean) {
  const maxWidth = viewportHeight * MAX_WIDTH_TO_HEIGHT[onTablet ? 'tablet' : 'phone']
  const scalingWidth = Math.min(viewportWidth, TABLET_MAX_CONTENT_WIDTH, maxWidth)
  const coverScale = Math.max(scalingWidth / BRIMO_ARTBOARD_WIDTH, viewportHeight / BRIMO_ARTBOARD_HEIGHT)
  const width = BRIMO_ARTBOARD_WIDTH * coverScale
  const height = BRIMO_ARTBOARD_HEIGHT * coverScale
  return {
    coverScale,
    stageStyle: {
      position: 'absolute' as const,
      width,
      height,
      left: (viewportWidth - width) / 2,
      top: (viewportHeight - height) / 2,
    },
  }
}
