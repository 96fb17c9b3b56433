import { useState } from 'react'
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native'
import { isTablet, TABLET_MAX_CONTENT_WIDTH } from '@/design/type'
import { BRIMO_ARTBOARD_HEIGHT, BRIMO_ARTBOARD_WIDTH } from './teleportGeometry'

/** The character's artboard, scaled to cover the view that gets `onLayout`, and centred in it. */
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
 * On a tablet held sideways, the width counts for the scale up to this part of the height: the bar at the top of the home
 * would hide the head of a larger tutor.
 */
const TABLET_MAX_WIDTH_TO_HEIGHT = 0.9

/** On tablets only the content column counts for the scale; the stage stands in the middle all the same. */
export function coverStage(viewportWidth: number, viewportHeight: number, onTablet: boolean) {
  const scalingWidth = onTablet
    ? Math.min(viewportWidth, TABLET_MAX_CONTENT_WIDTH, viewportHeight * TABLET_MAX_WIDTH_TO_HEIGHT)
    : viewportWidth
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
