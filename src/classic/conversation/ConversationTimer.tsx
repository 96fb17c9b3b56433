import { type RefObject, useEffect, useEffectEvent } from 'react'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { type Timer, useTimerDisplay } from '@/design/useTimer'
import { StyledText } from '../controls/StyledText'

/** Remaining seconds from which the countdown is shown: first in minutes, then in seconds. */
const MINUTES_SHOWN_FROM = 300
const SECONDS_SHOWN_FROM = 30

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

  if (remaining > MINUTES_SHOWN_FROM) return null
  return (
    <Animated.View entering={FadeIn} exiting={FadeOut}>
      <StyledText type="small">
        {remaining > SECONDS_SHOWN_FROM
          ? t('speak.conversation.timer.minutes', { minutes: Math.ceil(remaining / 60) })
          : remaining}
      </StyledText>
    </Animated.View>
  )
}
