import type { ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { disabledFade } from '@/design/disabledFade'
import { BackButton, PageTitle } from '../controls/PageTitle'

type ChoicePageProps = { title: string; disabled?: boolean; children: ReactNode }

/** A page of answers, one of which holds already. */
export function ChoicePage({ title, disabled = false, children }: ChoicePageProps) {
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      <PageTitle left={<BackButton />} style={styles.title}>
        {title}
      </PageTitle>
      <Animated.View role="radiogroup" aria-label={title} style={[styles.options, disabledFade(disabled)]}>
        {children}
      </Animated.View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 640, alignSelf: 'center', padding: 24 },
  title: { marginBottom: 16 },
  options: { gap: 8 },
})
