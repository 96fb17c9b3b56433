import { lazy, type PropsWithChildren, Suspense } from 'react'
import { Platform, Text, type TextStyle } from 'react-native'
import type { ASTNode, MarkdownProps, RenderRules } from 'react-native-markdown-display'
import { directionMark } from '@/core/wordOrder'
import { useFontScale } from '@/platform/text/fontScale'
import { scaleTypography } from '@/platform/text/scaleTypography'
import { useTextScale } from '../type'

// Loaded only when needed, because the parser is large. If that fails, the text is shown as it is.
const Markdown = lazy(() => import('react-native-markdown-display').catch(() => ({ default: PlainText })))

const PlainText = ({ style, children }: PropsWithChildren<MarkdownProps>) => <Text style={style?.body}>{children}</Text>

const RULES: RenderRules = {
  image: () => null,
  textgroup: (node, children, _parents, styles) => (
    <Text key={node.key} style={styles.textgroup}>
      {directionMark(textOf(node))}
      {children}
    </Text>
  ),
}

/** Only nodes of the type "text" have a content, though the library's types say otherwise. */
const textOf = ({ type, content, children }: ASTNode): string =>
  type === 'text' ? content : children.map(textOf).join('')

type Props = { style: Record<string, TextStyle>; children: string }

/** Renders the tutor's Markdown. For safety, it loads no images and opens only `https` links. */
export function TutorMarkdown({ style, children }: Props) {
  return (
    <Suspense>
      <Markdown
        style={useLimitedTextSizes(style)}
        rules={RULES}
        onLinkPress={(address) => address.startsWith('https://')}
      >
        {children}
      </Markdown>
    </Suspense>
  )
}

/**
 * Makes the texts as large as the app's other texts. The Markdown library's own `Text` cannot be limited: on phones, it
 * follows the system's text size, so divide by that size here.
 */
function useLimitedTextSizes(style: Props['style']): MarkdownProps['style'] {
  const fontScale = useFontScale()
  const scale = useTextScale() / (Platform.OS === 'web' ? 1 : fontScale)
  return Object.fromEntries(Object.entries(style).map(([name, part]) => [name, scaleTypography(scale, part)]))
}
