/*
 * Shows the romanized form of a word or sentence as a secondary line below it.
 */
import { StyleSheet } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useRomanizationEnabled } from '@/core/stores/useUserPreferencesStore'
import { AppText } from '@/design/text/AppText'
import { spacing, textStyles } from '@/design/tokens'

/** Renders nothing if romanization is turned off for the active language. */
export function Romanization({ children }: { children: string | null }) {
  const isEnabled = useRomanizationEnabled(useUserActiveLanguage()?.language ?? '')
  // Null and an empty text also render nothing, so callers can pass the field unchecked, and no
  // empty line with a margin remains.
  if (!isEnabled || !children) return null
  return (
    <AppText variant="bodyTextS" style={[textStyles.secondary, styles.line]}>
      {children}
    </AppText>
  )
}

const styles = StyleSheet.create({ line: { marginTop: spacing[8], textAlign: 'center' } })
