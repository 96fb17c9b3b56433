import { type RefObject, useEffect, useEffectEvent } from 'react'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { type Timer, useTimerDisplay } from '@/design/useTimer'
import { StyledText } from '../controls/StyledText'

/** The countdown appears when this many seconds are left. It shows minutes first. */
const COUNTDOWN_S = 300
/** The countdown shows seconds when this many are left. */
const SECONDS_COUNTDOWN_S = 30

type ConversationTimerProps = {
  timer: RefObject<Timer | null>
  /** In seconds. */
  timeLimit: number | null
  onExpire: () => void
}

export function ConversationTimer({ timer, timeLimit, onExpire }: ConversationTimerProps) {
  const { t } = useLocalization()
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
