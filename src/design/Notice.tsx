import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from './AppText'
import { colors } from './tokens'

type Props = { title: string; message: string; children: ReactNode }

/** Replaces a screen that can't be shown. Explains the problem, and contains buttons such as "Try again". */
export function Notice({ title, message, children }: Props) {
  return (
    <View style={styles.screen}>
      <AppText variant="headingL" style={styles.text}>
        {title}
      </AppText>
      <AppText variant="bodyTextL" style={[styles.text, styles.message]}>
        {message}
      </AppText>
      {children}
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
  message: { marginBottom: 24, color: colors.content.secondary },
})
