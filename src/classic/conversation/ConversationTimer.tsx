import { useEffect, useEffectEvent, useRef } from 'react'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { type Timer, useTimer, useTimerDisplay } from '@/design/motion/useTimer'
import { StyledText } from '../controls/StyledText'

/** The countdown appears when this many seconds are left. It shows minutes first. */
const COUNTDOWN_S = 300
/** The countdown shows seconds when this many are left. */
const SECONDS_COUNTDOWN_S = 30

type ConversationTimerProps = {
  /** In seconds. */
  timeLimit: number | null
  onExpire: () => void
}

/** Counts the time since it was mounted, and shows what remains of the last minutes. */
export function ConversationTimer({ timeLimit, onExpire }: ConversationTimerProps) {
  const { t } = useLocalization()
  const timer = useRef<Timer>(null)
  const { startTimer } = useTimer({ ref: timer })
  useEffect(startTimer, [startTimer])
  const elapsed = useTimerDisplay(timer)
  const remaining = timeLimit === null ? Number.POSITIVE_INFINITY : Math.max(0, timeLimit - elapsed)
  const isExpired = remaining === 0
  const expire = useEffectEvent(onExpire)
  useEffect(() => {
    if (isExpired) expire()
  }, [isExpired])

  if (remaining > COUNTDOWN_S) return null
  return (
    <Animated.View entering={FadeIn} exiting={FadeOut}>
      <StyledText type="small">
        {remaining > SECONDS_COUNTDOWN_S
          ? t('speak.conversation.timer.minutes', { minutes: Math.ceil(remaining / 60) })
          : Math.ceil(remaining)}
      </StyledText>
    </Animated.View>
  )
}
