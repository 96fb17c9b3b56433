/*
 * Shows the active objective of a chapter and offers three ways on: open the plan, start a session
 * or explore other modes. The chapter is only read here, and `onExplore` leaves the change of view
 * to the parent. A start runs through `startSession`, which reports a denied microphone through a
 * callback, so that the modal beside the button can open; a rejected promise goes to the error
 * report instead.
 */
import { useRouter } from 'expo-router'
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import type { ActiveChapter } from '@/core/records/plan'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { analytics } from '@/platform/services/analytics'
import type { ActionModalHandle } from '../controls/ActionModal'
import { BlueButton } from '../controls/BlueButton'
import { classicColors } from '../controls/colors'
import { PlanIcon } from '../controls/icons/PlanIcon'
import { MicrophoneModal } from '../controls/MicrophoneModal'
import { StyledText } from '../controls/StyledText'
import { startSession } from '../session/startSession'

type AnimatedStartViewProps = { chapter: ActiveChapter; onExplore: () => void }

/** Shows the plan's next objective, and a button that starts it. */
export function AnimatedStartView({ chapter, onExplore }: AnimatedStartViewProps) {
  const { t } = useLocalization()
  // Takes the first active objective. If there is none, `find` returns undefined and both titles
  // stay hidden, but the buttons remain usable.
  const objective = chapter.objectives.find(({ status }) => status === 'active')
  return (
    <Animated.View entering={FadeIn.duration(200)} exiting={FadeOut.duration(200)} style={styles.view}>
      {chapter.title && objective && (
        <View style={styles.titles}>
          <StyledText role="heading" type="smallTitle" style={styles.centered}>
            {chapter.title}
          </StyledText>
          <StyledText style={styles.centered}>{objective.title}</StyledText>
        </View>
      )}
      <View style={styles.buttons}>
        <MyPlan />
        <View style={styles.start}>
          <CreateSessionButton />
        </View>
      </View>
      <PressableFeedback onPress={onExplore} style={styles.explore}>
        <StyledText>{t('speak.explore')}</StyledText>
      </PressableFeedback>
    </Animated.View>
  )
}

/**
 * The button shows only an icon, so `aria-label` is what gives it a name for screen readers.
 */
function MyPlan() {
  const { t } = useLocalization()
  const router = useRouter()
  function openPlan() {
    analytics.capture('plan_viewed')
    router.navigate('/plan')
  }
  return (
    <PressableFeedback aria-label={t('plan.title')} onPress={openPlan} style={styles.plan}>
      <PlanIcon width={20} height={20} />
    </PressableFeedback>
  )
}

function CreateSessionButton() {
  const { t } = useLocalization()
  // The modal opens through this handle and not through state, so the callback can call `present`
  // long after the press. The ref is null once the component has unmounted, and `?.` then skips
  // the call.
  const microphoneModal = useRef<ActionModalHandle>(null)
  // The event is captured before the session starts, so it also counts presses that end at a
  // denied microphone or an error. Nothing awaits the promise here, which is why `catch` is needed
  // to keep a rejection from going unhandled.
  function handlePress() {
    analytics.capture('session_start_initiated')
    startSession({ onMicrophoneDenied: () => microphoneModal.current?.present() }).catch((error) =>
      captureError('[create_session] handlePress failed', error),
    )
  }
  return (
    <>
      <BlueButton small onPress={handlePress}>
        {t('common.start')}
      </BlueButton>
      <MicrophoneModal ref={microphoneModal} />
    </>
  )
}

/**
 * The row stretches `plan` to the height of the start button, and `aspectRatio` makes its width
 * match. The large radius turns this square into a circle.
 */
const styles = StyleSheet.create({
  view: { gap: 24 },
  titles: { gap: 4 },
  centered: { textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 10 },
  plan: {
    aspectRatio: 1,
    minWidth: 64, // Safari ignores `aspectRatio` here, because the height comes from the other button
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9999,
    backgroundColor: classicColors['light-grey'],
  },
  start: { flex: 1 },
  explore: { alignSelf: 'center', padding: 8 },
})
