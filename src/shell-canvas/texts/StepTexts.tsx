/*
 * Renders a label and a title for each step and keeps them on the step's row in the frame. The
 * same component serves the active card and a past chapter: `isPast` selects the layer, the list
 * of rows and the opacity that applies. Steps and rows are matched by index, so both lists need
 * the same order.
 */
import type { SharedValue } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { ramp } from '@/design/motion/progress'
import { AppText } from '@/design/text/AppText'
import { spacing, textStyles } from '@/design/tokens'
import type { ChainStep } from '../chapters'
import type { ShellFrame } from '../geometry/frame'
import { LINE } from '../geometry/layout'
import { CanvasOverlayText } from './CanvasOverlayText'
import { CardTitle } from './CardTitle'

const GAP = spacing[8]
/**
 * Used both to centre the texts in their row and to work out their visible share, so it has to
 * change along with the label, gap or title.
 */
const HEIGHT = LINE.labelS + GAP + LINE.labelL

type Props = {
  frame: SharedValue<ShellFrame>
  steps: ChainStep[]
  /** True for the steps of a past chapter, whose view covers the History view. */
  isPast?: boolean
  width: number
}

export function StepTexts({ frame, steps, isPast = false, width }: Props) {
  const { t } = useLocalization()
  return steps.map((step, index) => (
    <CanvasOverlayText
      key={step.objectiveId}
      frame={frame}
      layer={isPast ? 'chapter' : 'card'}
      width={width}
      height={HEIGHT}
      place={({ motion, card, chapter, steps, pastChapterSteps }) => {
        'worklet'
        // `steps` is the frame's list here and hides the prop of the same name. It may have no row
        // at this index, and then the texts stay transparent.
        const row = (isPast ? pastChapterSteps : steps)[index]?.card
        if (!row) return { x: 0, y: 0, opacity: 0 }
        // At a `historyProgress` of 0.6, this is 0.5.
        const openingOpacity = ramp(motion.historyProgress, 0.4, 0.8)
        // The card's text opacity matters only while a past chapter is open.
        const cardOpacity = motion.isPastChapterOpen ? card.textOpacity : 1
        // Centres the texts vertically: in a row of 80, texts 50 high start 15 below its top.
        return {
          x: row.x + spacing[24] * motion.historyProgress,
          y: row.y + (row.height - HEIGHT) / 2,
          opacity: openingOpacity * (isPast ? chapter.stepsOpacity : cardOpacity),
        }
      }}
    >
      <AppText variant="bodyLabelS" numberOfLines={1} style={[textStyles.secondary, { marginBottom: GAP }]}>
        {t('new.objective.title')}
      </AppText>
      <CardTitle variant="bodyLabelL">{step.title}</CardTitle>
    </CanvasOverlayText>
  ))
}
