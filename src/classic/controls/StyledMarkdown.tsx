/*
 * Gives `TutorMarkdown` the fonts and spacing of the classic screens. The sizes are scaled once,
 * when the module loads.
 */
import { StyleSheet } from 'react-native'
import { TutorMarkdown } from '@/design/text/TutorMarkdown'
import { BASE_FONT, FONT_WEIGHTS, scaledFontSize } from './fonts'

/** Renders Markdown that the tutor has written, such as explanations and feedback. */
export function StyledMarkdown({ children }: { children: string }) {
  return <TutorMarkdown style={styles}>{children}</TutorMarkdown>
}

/**
 * Headings differ in size and bottom margin and share the semibold font.
 */
const heading = (size: number, marginBottom: number) => ({
  fontSize: scaledFontSize(size),
  fontFamily: FONT_WEIGHTS.semibold,
  marginBottom,
})

/**
 * The keys are names of Markdown elements. Nothing here reads them, so a renamed key would lose
 * its effect without a type error here.
 */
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
