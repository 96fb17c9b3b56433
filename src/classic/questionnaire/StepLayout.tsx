import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { StyledText } from '../controls/StyledText'

type StepLayoutProps = {
  title: string
  /** "center" centres content that is lower than the page. "scroll" puts it at the top. */
  type: 'center' | 'scroll'
  children: ReactNode
}

/** The layout of a step: a title, and content that scrolls if it is too high. */
export function StepLayout({ title, type, children }: StepLayoutProps) {
  const isCentered = type === 'center'
  return (
    <View style={styles.page}>
      <StyledText role="heading" type="title" style={[styles.title, { marginBottom: isCentered ? 8 : 20 }]}>
        {title}
      </StyledText>
      <ConditionalScrollView contentContainerStyle={[styles.body, isCentered && styles.centered]}>
        {children}
      </ConditionalScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  title: { paddingHorizontal: 20 },
  body: { flexGrow: 1, gap: 8, paddingHorizontal: 20, paddingBottom: 8 },
  centered: { justifyContent: 'center' },
})
