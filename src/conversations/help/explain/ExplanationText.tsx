import { lazy, Suspense } from 'react'
import { StyleSheet } from 'react-native'
import { colors } from '@/design/tokens'
import { typeScale } from '@/design/type'

// The parser is large and only explanations need it.
const Markdown = lazy(() => import('react-native-markdown-display'))

/** The tutor writes its explanations with lists and emphasis. */
export function ExplanationText({ children }: { children: string }) {
  return (
    <Suspense>
      <Markdown style={styles}>{children}</Markdown>
    </Suspense>
  )
}

const text = { ...typeScale.bodyTextL, color: colors.content.primary }
const block = { marginTop: 0, marginBottom: 8 }

const styles = StyleSheet.create({
  body: text,
  strong: text,
  em: text,
  paragraph: block,
  bullet_list: block,
  ordered_list: block,
  list_item: { marginBottom: 4 },
})
