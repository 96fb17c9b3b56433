import { useWindowDimensions, View } from 'react-native'
import { CustomIcon } from '@/design/CustomIcon'
import { IntroCard } from '@/design/IntroCard'
import { spacing } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH } from '@/design/type'
import type { GoalItem } from './goals'
import { getStackedCardCarouselChromeHeight, StackedCardCarousel } from './StackedCardCarousel'

/** The side padding of the body in which the carousel stands. */
export const GOALS_DEFAULT_HORIZONTAL_PADDING = spacing[40]
export const GOALS_CARD_FIGMA_WIDTH = 320
export const GOALS_CARD_FIGMA_HEIGHT = 427
/** On phones a card takes at most this part of the window's height. */
export const GOALS_CARD_MAX_HEIGHT_FRACTION = 0.55

type Props = {
  goals: GoalItem[]
  horizontalPadding?: number
  onIndexChange?: (index: number) => void
  showDots?: boolean
}

/** A learner's goals as a stack of cards to leaf through. */
export function GoalsCarousel({
  goals,
  horizontalPadding = GOALS_DEFAULT_HORIZONTAL_PADDING,
  onIndexChange,
  showDots = true,
}: Props) {
  const { width, height, scale } = useCardSize(horizontalPadding)
  const fullHeight = height + getStackedCardCarouselChromeHeight(showDots)
  return (
    <View
      style={{
        width,
        alignSelf: 'center',
        transformOrigin: 'top',
        transform: [{ scale }],
        // What the scale takes away, what follows moves up.
        marginBottom: -fullHeight * (1 - scale),
      }}
    >
      <StackedCardCarousel cardHeight={height} onIndexChange={onIndexChange} showDots={showDots}>
        {goals.map(({ key, icon, title, description }) => (
          <IntroCard
            key={key}
            spreadContent
            illustration={<CustomIcon name={icon} size={isTablet ? 160 : 120} />}
            title={title}
            description={description}
          />
        ))}
      </StackedCardCarousel>
    </View>
  )
}

/** The design's card, as wide as there is room; on a low phone the whole stack shrinks. */
function useCardSize(horizontalPadding: number) {
  const window = useWindowDimensions()
  const room = window.width - 2 * horizontalPadding
  const width = isTablet ? Math.min(TABLET_COMPACT_WIDTH, room) : room
  const height = (width * GOALS_CARD_FIGMA_HEIGHT) / GOALS_CARD_FIGMA_WIDTH
  const limit = isTablet ? height : window.height * GOALS_CARD_MAX_HEIGHT_FRACTION
  return { width, height, scale: Math.min(1, limit / height) }
}
