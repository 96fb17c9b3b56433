import { lazy, Suspense } from 'react'
import type { MarkdownProps } from 'react-native-markdown-display'

// The parser is large and only explanations need it.
const Markdown = lazy(() => import('react-native-markdown-display'))

const NO_PICTURES = { image: () => null }

type Props = { style: MarkdownProps['style']; children: string }

/** What the tutor wrote, with lists and emphasis. It loads nothing, and leads only to safe addresses. */
export function TutorMarkdown({ style, children }: Props) {
  return (
    <Suspense>
      <Markdown style={style} rules={NO_PICTURES} onLinkPress={(address) => address.startsWith('https://')}>
        {children}
      </Markdown>
    </Suspense>
  )
}
