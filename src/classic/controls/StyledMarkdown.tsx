import { lazy, Suspense } from 'react'
import { StyleSheet } from 'react-native'
import { BASE_FONT, FONT_WEIGHTS, scaledFontSize } from './fonts'

// The parser is large and only explanations need it.
const Markdown = lazy(() => import('react-native-markdown-display'))

/** Draws explanations and feedback that the tutor wrote. */
export function StyledMarkdown({ children }: { children: string }) {
  return (
    <Suspense>
      <Markdown style={styles}>{children}</Markdown>
    </Suspense>
  )
}

const heading = (size: number, marginBottom: number) => ({
  fontSize: scaledFontSize(size),
  fontFamily: FONT_WEIGHTS.semibold,
  marginBottom,
})

const styles = StyleSheet.create({
  body: { fontFamily: BASE_FONT, fontSize: scaledFontSize(17) },
  heading1: heading(26, 7),
  heading2: heading(24, 6),
  heading3: heading(22, 6),
  heading4: heading(20, 6),
  bullet_list: { gap: 8, marginBottom: 10 },
  ordered_list: { gap: 8, marginBottom: 10 },
  fence: { marginVertical: 10 },
  hr: { marginVertical: 20 },
  paragraph: { marginTop: 0, marginBottom: 10 },
})
