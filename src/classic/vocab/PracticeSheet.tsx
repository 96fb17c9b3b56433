/*
 * Presents a sheet with two ways to practise and navigates to the one the learner picks. The
 * parent opens it through the `present` handle. Flash cards open directly, while spoken practice
 * first passes a check for voice support and then one for the microphone permission. Both paths
 * end in `open`, which reports the choice, pushes the route and dismisses the sheet. The words to
 * practise do not pass through here: the parent puts them in the store before it calls `present`.
 */
import { useRouter } from 'expo-router'
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { analytics } from '@/platform/services/analytics'
import { requireVoiceSupport } from '@/platform/sound/voiceSupport'
import { checkMicrophonePermission } from '@/voice/room/checkMicrophonePermission'
import { useMicPermissionDeniedAlert } from '@/voice/room/useMicPermissionDeniedAlert'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { VocabCoachIcon } from '../controls/icons/VocabCoachIcon'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { StyledText } from '../controls/StyledText'

export type PracticeSheetHandle = { present: () => void }

type PracticeSheetProps = {
  ref: Ref<PracticeSheetHandle>
  /** Additional properties of the analytics event for the chosen mode. */
  analyticsProperties: { selected_count: number; total_vocab_count: number; mastered: boolean }
}

/** Offers a spoken practice or flash cards. Only the first tap has an effect, so that only one practice opens. */
export function PracticeSheet({ ref, analyticsProperties }: PracticeSheetProps) {
  const { t } = useLocalization()
  const router = useRouter()
  const showDeniedAlert = useMicPermissionDeniedAlert()
  const sheet = useRef<SheetHandle>(null)
  // A ref and not state, because a second tap can arrive before React renders again and must
  // already see the new value.
  const hasChosen = useRef(false)
  // Each presentation resets the guard; without this, the cards would do nothing when the sheet is
  // opened a second time.
  useImperativeHandle(ref, () => ({
    present() {
      hasChosen.current = false
      sheet.current?.present()
    },
  }))

  function open(mode: 'practice' | 'quick_review') {
    // The guard sits here, after the permission check, because that check takes time. If the
    // learner taps spoken practice and then flash cards while the check is pending, the review
    // opens, and the late call for practice returns at this line without a second event or route.
    if (hasChosen.current) return
    hasChosen.current = true
    analytics.capture('vocab_practice_mode_selected', { mode, ...analyticsProperties })
    router.push(mode === 'practice' ? '/practice' : '/review')
    sheet.current?.dismiss()
  }
  // A refused permission shows an alert and leaves `hasChosen` false, so flash cards can still be
  // picked from the same sheet. An exception is reported and goes no further, which matters
  // because the caller discards the promise.
  async function startPractice() {
    if (!requireVoiceSupport()) return
    try {
      if (await checkMicrophonePermission()) return open('practice')
      showDeniedAlert({
        title: t('vocab.practice.microphone.denied.title'),
        message: t('vocab.practice.microphone.denied.message'),
      })
    } catch (error) {
      captureError('[vocab_list] Failed to start practice', error)
    }
  }

  return (
    <Sheet ref={sheet} label={t('vocab.practice')} style={styles.content}>
      <StyledText type="smallTitle">{t('vocab.practice')}</StyledText>
      <PracticeModeCard
        icon={<VocabCoachIcon width={30} height={30} />}
        title={t('vocab.practice.title')}
        description={t('vocab.practice.description')}
        onPress={() => void startPractice()}
      />
      <PracticeModeCard
        icon={<Ionicons name="repeat" size={30} />}
        title={t('vocab.review.title')}
        description={t('vocab.review.description')}
        onPress={() => open('quick_review')}
      />
    </Sheet>
  )
}

type PracticeModeCardProps = { icon: ReactNode; title: string; description: string; onPress: () => void }

/**
 * The card knows nothing of the modes: the guard and the checks are in the handlers it receives.
 */
function PracticeModeCard({ icon, title, description, onPress }: PracticeModeCardProps) {
  return (
    <PressableFeedback onPress={onPress} style={styles.card}>
      {icon}
      <View style={styles.texts}>
        <StyledText type="bigMedium">{title}</StyledText>
        <StyledText type="small">{description}</StyledText>
      </View>
      <Ionicons name="chevron-forward" size={20} />
    </PressableFeedback>
  )
}

/**
 * `flex: 1` on the texts lets long descriptions wrap between the icon and the chevron instead of
 * pushing the chevron out of the card.
 */
const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 20 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 16,
    borderWidth: 2,
    borderColor: classicColors['light-grey-3'],
    borderRadius: 24,
  },
  texts: { flex: 1, gap: 2 },
})
