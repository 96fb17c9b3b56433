import { useWindowDimensions, View } from 'react-native'
import { CustomIcon } from '@/design/icons/CustomIcon'
import { CARD_TEXT_PADDING, IntroCard } from '@/design/layout/IntroCard'
import { fittingVariant } from '@/design/text/fittingVariant'
import { spacing } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH, useTextScale } from '@/design/type'
import type { GoalItem } from './goals'
import { StackedCardCarousel } from './StackedCardCarousel'

/** Horizontal padding of the screens that show the carousel. */
export const GOALS_DEFAULT_HORIZONTAL_PADDING = spacing[40]
/** Height of a card divided by its width. */
const CARD_RATIO = 427 / 320
/** Maximum height of a card, as a part of the window's height. */
const MAX_HEIGHT_FRACTION = 0.55
/** Height of the title, the dots and the button around the cards. */
const HEIGHT_AROUND_CARDS = 215
/** Lower cards have no picture, because there is only space for the texts. */
const MIN_HEIGHT_FOR_PICTURE = 280
/** Maximum height of a title, as a part of the card's height. The rest is for the picture and the description. */
const TITLE_MAX_HEIGHT_FRACTION = 1 / 3

/** Shows the learner's goals as a stack of cards. */
export function GoalsCarousel({ goals }: { goals: GoalItem[] }) {
  const { width, height } = useGoalCardSize()
  const textScale = useTextScale()
  const titleSpace = { width: width - 2 * CARD_TEXT_PADDING, height: height * TITLE_MAX_HEIGHT_FRACTION }
  return (
    <View style={{ width, alignSelf: 'center' }}>
      <StackedCardCarousel cardHeight={height}>
        {goals.map(({ key, icon, title, description }) => (
          <IntroCard
            key={key}
            spreadContent
            illustration={height >= MIN_HEIGHT_FOR_PICTURE && <CustomIcon name={icon} size={isTablet ? 160 : 120} />}
            title={title}
            titleVariant={fittingVariant(title, titleSpace, ['headingXl', 'headingL', 'headingM'], textScale)}
            description={description}
            style={textScale > 1 && { paddingBottom: spacing[24] }} // leaves more space for the picture
          />
        ))}
      </StackedCardCarousel>
    </View>
  )
}

export function useGoalCardSize() {
  const window = useWindowDimensions()
  const width = Math.min(TABLET_COMPACT_WIDTH, window.width - 2 * GOALS_DEFAULT_HORIZONTAL_PADDING)
  const maxHeight = Math.min(window.height * MAX_HEIGHT_FRACTION, window.height - HEIGHT_AROUND_CARDS)
  return { width, height: Math.min(width * CARD_RATIO, maxHeight) }
}
