/*
 * Renders a green panel with a pointer that grows out of a trophy and lists the chapter's
 * objectives. The card stays mounted while it is closed, and `open` only switches its scale
 * between 0 and 1. The parent owns that state, so the card never closes itself.
 */
import { useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import type { CompletedChapter } from '@/core/records/plan'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'

type ChapterReviewCardProps = {
  chapter: CompletedChapter
  /**
   * Also passed, negated, to `unreachableIf`, because scaling to 0 hides the content without
   * removing it.
   */
  open: boolean
  /** Side of the chapter's trophy, to which the card points. */
  pointerSide: 'left' | 'right'
}

/** Lists the objectives of a completed chapter. A tap on an objective opens its results. */
export function ChapterReviewCard({ chapter, open, pointerSide }: ChapterReviewCardProps) {
  const { t } = useLocalization()
  const router = useRouter()
  return (
    <Animated.View style={[styles.card, motion.grow, { transform: [{ scale: open ? 1 : 0 }] }]}>
      <View {...unreachableIf(!open)}>
        <View style={[styles.pointer, pointerSide === 'right' ? styles.pointerRight : styles.pointerLeft]} />
        <View style={styles.panel}>
          <StyledText type="bold" color="white">
            {t('plan.chapters.review.title')}
          </StyledText>
          <View style={styles.objectives}>
            {chapter.objectives.map(({ id, title }, index) => (
              <PressableFeedback
                key={id}
                onPress={() =>
                  router.navigate({ pathname: '/objective_results', params: { id, entryPoint: 'history' } })
                }
                style={[styles.objective, index > 0 && styles.line]}
              >
                <Ionicons name="refresh" size={scaledFontSize(18)} color={classicColors.green} />
                <StyledText color="green" style={styles.title}>
                  {title}
                </StyledText>
              </PressableFeedback>
            ))}
          </View>
        </View>
      </View>
    </Animated.View>
  )
}

/**
 * The transition starts when the inline `transform` changes, so the card needs no animation state.
 * It plays in both directions, which would be impossible if a closed card were unmounted.
 */
const motion = css.create({
  grow: {
    transitionProperty: 'transform',
    transitionDuration: 200,
    transitionTimingFunction: 'ease-out',
  },
})

/**
 * The pointer is a box without width whose borders form a triangle. The transparent left and right
 * borders make it 20 wide, and the green bottom border makes it 10 high, with the tip at the top.
 */
const POINTER = 10

/**
 * The card is positioned absolutely, so opening it does not change the height of the list, to
 * which `PlanScreen` scrolls. The offset of -8 covers the trophy's bottom padding, and the origin
 * makes the card grow downwards. The trophy takes 60% of the width, so its centre is at 30%. In a
 * list 300 wide that is 90, and the pointer's tip is close to it at 75 + 10 = 85.
 */
const styles = StyleSheet.create({
  card: { position: 'absolute', top: -8, left: 0, right: 0, transformOrigin: 'top' },
  pointer: {
    width: 0,
    borderWidth: POINTER,
    borderTopWidth: 0,
    borderColor: 'transparent',
    borderBottomColor: classicColors.green,
  },
  pointerLeft: { marginLeft: '25%' },
  pointerRight: { alignSelf: 'flex-end', marginRight: '25%' },
  panel: {
    gap: 10,
    padding: 16,
    borderRadius: 24,
    backgroundColor: classicColors.green,
    // The card covers the chapters behind it. The shadow makes its edge visible.
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.25)',
  },
  objectives: { paddingHorizontal: 16, borderRadius: 16, backgroundColor: classicColors.white },
  objective: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 12 },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: classicColors['light-grey-2'] },
  title: { flex: 1 },
})
