/*
 * Shows one row of the conversation history with its kind, title, date and duration. The type of
 * the conversation decides both the label and whether the row leads anywhere. Lessons and
 * roleplays open the chat results, sessions open their own results, and any other type is a plain
 * box without an arrow.
 */
import { getLocales } from 'expo-localization'
import { useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import type { ConversationHistoryItem } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { convertSecondsToMinutesAndSeconds, formatDateFromTimestamp } from '@/core/time'
import { useIsNarrowWindow } from '@/design/layout/useIsLowWindow'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { GreyBox } from '../controls/GreyBox'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'

/**
 * `as const` keeps the values as exact text keys, which `t` can check, instead of widening them to
 * string.
 */
const KIND_TEXTS = { lesson: 'speak.lesson', roleplay: 'speak.roleplay' } as const

/** An earlier conversation. A tap opens its results, if the classic screens can show them. */
export function ConvoInfo({ convo }: { convo: ConversationHistoryItem }) {
  const { t } = useLocalization()
  const router = useRouter()
  const isNarrow = useIsNarrowWindow()
  const { id, type, title, created_at, duration } = convo
  // Also narrows `type` for TypeScript, so that it can be used as a key of `KIND_TEXTS` and as the
  // `mode` of the route.
  const isChat = type === 'lesson' || type === 'roleplay'
  // Any type outside these three still gets the label of a session, but neither the arrow nor the
  // tap.
  const hasResults = isChat || type === 'session'

  // Attached only if `hasResults` is true, so the second branch is reached by sessions alone. The
  // chat results also receive the mode and the place they were opened from.
  function navigateToResults() {
    if (isChat) router.navigate({ pathname: '/chat_results', params: { id, mode: type, entryPoint: 'history' } })
    else router.navigate({ pathname: '/session_results', params: { id } })
  }

  // Built once and used by both returns below, so rows with and without results look the same
  // apart from the arrow. A missing duration counts as 0 seconds, and the date falls back to
  // English if the device reports no locale.
  const content = (
    <GreyBox style={styles.row}>
      <View style={styles.texts}>
        <StyledText type="small">{t(isChat ? KIND_TEXTS[type] : 'speak.session')}</StyledText>
        <StyledText type="bold" numberOfLines={isNarrow ? 2 : 1}>
          {title}
        </StyledText>
        <View style={styles.details}>
          <StyledText type="caption">
            {formatDateFromTimestamp(created_at, getLocales()[0]?.languageTag ?? 'en')}
          </StyledText>
          <StyledText type="caption">{convertSecondsToMinutesAndSeconds(duration ?? 0)}</StyledText>
        </View>
      </View>
      {hasResults && <Ionicons name="chevron-forward" size={20} />}
    </GreyBox>
  )
  // Without a pressable around it, the row gives no feedback to a tap that would lead nowhere.
  if (!hasResults) return content
  return <PressableFeedback onPress={navigateToResults}>{content}</PressableFeedback>
}

/**
 * `texts` takes all the width that is left, which pushes the arrow to the right edge and makes
 * long titles break or truncate before it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  texts: { flex: 1, gap: 4 },
  details: { flexDirection: 'row', gap: 10 },
})
