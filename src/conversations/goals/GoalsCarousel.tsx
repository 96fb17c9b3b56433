import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { CustomIcon } from '@/design/CustomIcon'
import { fittingVariant } from '@/design/fittingVariant'
import { CARD_TEXT_PADDING, IntroCard } from '@/design/IntroCard'
import { spacing } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH, useTextScale } from '@/design/type'
import type { GoalItem } from './goals'
import { getStackedCardCarouselChromeHeight, StackedCardCarousel } from './StackedCardCarousel'

/** Horizontal padding of the screens that show the carousel. */
export const GOALS_DEFAULT_HORIZONTAL_PADDING = spacing[40]
export const GOALS_CARD_FIGMA_WIDTH = 320
export const GOALS_CARD_FIGMA_HEIGHT = 427
/** Maximum height of a card, as a part of the window's height. */
export const GOALS_CARD_MAX_HEIGHT_FRACTION = 0.55
/** Maximum height of a title, as a part of the card's height. The rest is for the picture and the description. */
const TITLE_MAX_HEIGHT_FRACTION = 1 / 3

type Props = {
  goals: GoalItem[]
  horizontalPadding?: number
  onIndexChange?: (index: number) => void
  showDots?: boolean
}

/** Shows the learner's goals as a stack of cards. */
export function GoalsCarousel({
  goals,
  horizontalPadding = GOALS_DEFAULT_HORIZONTAL_PADDING,
  onIndexChange,
  showDots = true,
}: Props) {
  const { width, height, scale } = useCardSize(horizontalPadding)
  const textScale = useTextScale()
  const titleSpace = { width: width - 2 * CARD_TEXT_PADDING, height: height * TITLE_MAX_HEIGHT_FRACTION }
  const fullHeight = height + getStackedCardCarouselChromeHeight(showDots)
  return (
    <View
      style={{
        width,
        alignSelf: 'center',
        transformOrigin: 'top',
        transform: [{ scale }],
        // `scale` doesn't change the layout, so this removes the unused height.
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
            titleVariant={fittingVariant(title, titleSpace, ['headingXl', 'headingL', 'headingM'], textScale)}
            description={description}
            style={textScale > 1 && styles.withLargeText}
          />
        ))}
      </StackedCardCarousel>
    </View>
  )
}

/** Returns the size of a card, which fills the available width. `scale` shrinks the whole carousel in low windows. */
function useCardSize(horizontalPadding: number) {
  const window = useWindowDimensions()
  const availableWidth = window.width - 2 * horizontalPadding
  const width = isTablet ? Math.min(TABLET_COMPACT_WIDTH, availableWidth) : availableWidth
  const height = (width * GOALS_CARD_FIGMA_HEIGHT) / GOALS_CARD_FIGMA_WIDTH
  const scale = Math.min(1, (window.height * GOALS_CARD_MAX_HEIGHT_FRACTION) / height)
  return { width, height, scale }
}

// Leaves more space for the picture.
const styles = StyleSheet.create({ withLargeText: { paddingBottom: spacing[24] } })
