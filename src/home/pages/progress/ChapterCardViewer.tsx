/*
 * Covers its parent with a dark screen on which one chapter feeds three cards: the front, the back
 * with the titles of its steps, and a separate one for sharing. The share button and the source of
 * the shared card are linked through a single `useShareCard` call. The component holds no open
 * state of its own: the parent shows it by rendering it, and removes it when `onClose` is called.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ChapterCardFront } from '@/conversations/summary/ChapterCardFront'
import { ChapterCardLayer } from '@/conversations/summary/ChapterCardLayer'
import { CloseButton } from '@/conversations/summary/CloseButton'
import { FireworksGroup } from '@/conversations/summary/FireworksGroup'
import { FlippableChapterCard } from '@/conversations/summary/FlippableChapterCard'
import { ShareChapterCard } from '@/conversations/summary/ShareChapterCard'
import { SummaryChecklistCard } from '@/conversations/summary/SummaryChecklistCard'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon } from '@/design/icons/Icon'
import { Button } from '@/design/press/Button'
import { ShareCardSource, useShareCard } from '@/design/sharing/useShareCard'
import { AppText } from '@/design/text/AppText'
import { colors, grid, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { StatusBar } from '@/platform/screens/StatusBar'
import type { ChapterViewModel } from '@/shell-canvas/chapters'

/** Shows the card of a completed chapter, which the learner can turn over and share. */
export function ChapterCardViewer({ chapter, onClose }: { chapter: ChapterViewModel; onClose: () => void }) {
  const { t } = useLocalization()
  const insets = useSafeAreaInsets()
  // The two belong together: `cardRef` goes to the `ShareCardSource` at the end of the tree, and
  // `share` to the button. The card to share is thus a different element from the one that the
  // learner turns over.
  const { cardRef, share } = useShareCard()
  // The fades run when the component is mounted and removed, so the view stays visible for another
  // 180 ms after the parent drops it. Later children lie over earlier ones, which puts the
  // fireworks behind the card, and the title and the buttons in front of it.
  return (
    <Animated.View entering={FadeIn.duration(220)} exiting={FadeOut.duration(180)} style={styles.screen}>
      <StatusBar style="light" />
      <FireworksGroup
        topLeftStyle={[styles.topLeft, { top: insets.top + 40 }]}
        bottomRightStyle={[styles.bottomRight, { bottom: insets.bottom + 120 }]}
      />
      <ChapterCardLayer>
        <FlippableChapterCard
          animateEntry
          front={<ChapterCardFront {...chapter} />}
          back={<SummaryChecklistCard items={chapter.steps.map(({ title }) => title)} fillParent />}
        />
      </ChapterCardLayer>
      <View style={[styles.title, { top: insets.top + spacing[64] }]}>
        <AppText role="heading" variant="bodyLabelL" style={textStyles.inverse}>
          {t('new.objective.chapterComplete.title')}
        </AppText>
      </View>
      <CloseButton onPress={onClose} />
      <View style={[styles.action, { paddingBottom: insets.bottom + spacing[24] }]}>
        <View style={tabletStyles.contentColumn}>
          <Button icon={<Icon name="export" size={20} color={colors.content.inverse} />} onPress={share}>
            {t('common.share')}
          </Button>
        </View>
      </View>
      <ShareCardSource cardRef={cardRef}>
        <ShareChapterCard {...chapter} />
      </ShareCardSource>
    </Animated.View>
  )
}

/**
 * Offsets that depend on the safe area are added during rendering, since these styles are created
 * once. The title spans the full width in front of the card, so it lets touches through.
 */
const styles = StyleSheet.create({
  screen: { position: 'absolute', inset: 0, backgroundColor: colors.background.inverse },
  topLeft: { position: 'absolute', left: -24, width: 105, height: 105 },
  bottomRight: { position: 'absolute', right: 4, width: 70, height: 70 },
  title: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  action: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingHorizontal: grid.margin },
})
