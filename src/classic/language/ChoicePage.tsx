import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { BackButton, PageTitle } from '../controls/PageTitle'

/** A page of answers, one of which holds already. */
export function ChoicePage({ title, children }: { title: string; children: ReactNode }) {
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      <PageTitle left={<BackButton />} style={styles.title}>
        {title}
      </PageTitle>
      <View role="radiogroup" aria-label={title} style={styles.options}>
        {children}
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 640, alignSelf: 'center', padding: 24 },
  title: { marginBottom: 16 },
  options: { gap: 8 },
})
