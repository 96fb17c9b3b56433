/*
 * Draws one selectable row of a language list: an optional flag, the language's name and, if
 * given, a translated level below the name.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { SelectableSurface } from '../press/SelectableSurface'
import { AppText } from '../text/AppText'
import { textStyles } from '../tokens'

/** Distance between the rows of a list of languages, in pixels. */
export const LANGUAGE_LIST_GAP = 12

type LanguageListItemProps = {
  selected?: boolean
  /** The language's name in the learner's own language. */
  children: string
  /**
   * Placed before the texts, which take up the remaining width. Without a flag, they start at the
   * beginning of the row.
   */
  flag?: ReactNode
  /**
   * Left out only if undefined, so level 0 is still shown. The number becomes a string before it
   * is put into the translated text.
   */
  level?: number
  onPress?: () => void
}

export function LanguageListItem({ selected, children, flag, level, onPress }: LanguageListItemProps) {
  const { t } = useLocalization()
  return (
    <SelectableSurface surface="subtle" haptic="medium" density="compact" selected={selected} onPress={onPress}>
      {flag}
      <View style={styles.texts}>
        <AppText variant="headingM" style={textStyles.primary}>
          {children}
        </AppText>
        {level !== undefined && (
          <AppText variant="bodyLabelS" style={textStyles.primary}>
            {t('settings.level.display', { level: String(level) })}
          </AppText>
        )}
      </View>
    </SelectableSurface>
  )
}

const styles = StyleSheet.create({ texts: { flex: 1, gap: 4 } })
