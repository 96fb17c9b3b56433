import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { spacing, textStyles } from '@/design/tokens'
import type { LiveTranscriptMessage } from '@/voice/useLiveTranscriptStore'
import { Unfold } from '@/words/supporting/Unfold'

/** The romanization and translation of a message, if the learner has opened them. */
export function SupportingLines({ message }: { message: LiveTranscriptMessage }) {
  const { text, romanization, showRomanization = false, translation, showTranslation = false } = message
  if (!text) return null
  return (
    <View>
      <SupportingLine value={romanization} shown={showRomanization} />
      <SupportingLine value={translation} shown={showTranslation} />
    </View>
  )
}

function SupportingLine({ value, shown }: { value?: string; shown: boolean }) {
  const { t } = useLocalization()
  // Most messages never show this line. Leave out `Unfold` then, because it measures its content.
  if (value === undefined && !shown) return null
  return (
    <Unfold open={shown}>
      <AppText variant="bodyTextS" style={[textStyles.secondary, styles.line]}>
        {value ?? `${t('speak.transcript.unavailable')}…`}
      </AppText>
    </Unfold>
  )
}

const styles = StyleSheet.create({ line: { paddingTop: spacing[8] } })
