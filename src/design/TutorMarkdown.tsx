import { lazy, Suspense } from 'react'
import type { MarkdownProps } from 'react-native-markdown-display'

// Loaded only when needed, because the parser is large.
const Markdown = lazy(() => import('react-native-markdown-display'))

const NO_PICTURES = { image: () => null }

type Props = { style: MarkdownProps['style']; children: string }

/** Renders the tutor's Markdown. For safety, it loads no images and opens only `https` links. */
export function TutorMarkdown({ style, children }: Props) {
  return (
    <Suspense>
      <Markdown style={style} rules={NO_PICTURES} onLinkPress={(address) => address.startsWith('https://')}>
        {children}
      </Markdown>
    </Suspense>
  )
}
