import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from './AppText'
import { colors } from './tokens'

type Props = { title: string; message: string; children: ReactNode }

/** Stands where a screen can't: what is wrong, and the ways on. */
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
