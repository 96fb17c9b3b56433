/*
 * Renders a Markdown string in a single text style with compact spacing between its blocks.
 */
import { StyleSheet } from 'react-native'
import { TutorMarkdown } from '@/design/text/TutorMarkdown'
import { colors } from '@/design/tokens'
import { typeScale } from '@/design/type'

export function ExplanationText({ children }: { children: string }) {
  return <TutorMarkdown style={styles}>{children}</TutorMarkdown>
}

/**
 * Used for `body`, `strong` and `em` alike, so emphasised words get the same style as the rest.
 */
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
