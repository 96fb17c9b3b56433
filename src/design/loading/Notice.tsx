import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../text/AppText'
import { colors } from '../tokens'

type Props = { title: string; message?: string; children: ReactNode }

/** Replaces a screen that can't be shown. Explains the problem. `children` can be a button such as "Try again". */
export function Notice({ title, message, children }: Props) {
  return (
    <View style={styles.screen}>
      <AppText variant="headingL" style={styles.text}>
        {title}
      </AppText>
      {message && (
        <AppText variant="bodyTextL" style={[styles.text, styles.message]}>
          {message}
        </AppText>
      )}
      <View style={styles.content}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 24,
  },
  text: { textAlign: 'center' },
  message: { color: colors.content.secondary },
  content: { marginTop: 24 },
})
