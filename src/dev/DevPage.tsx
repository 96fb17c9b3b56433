import { type ComponentType, lazy, Suspense } from 'react'
import { Text } from 'react-native'

/**
 * Pages for developers, at /dev/NAME in the browser. Use them to try a control or a flow on its own. They aren't in
 * the route table, and each loads only when it is opened.
 */
const pages: Record<string, ComponentType> = {
  gallery: lazy(async () => ({ default: (await import('./gallery/Gallery')).Gallery })),
  hello: lazy(async () => ({ default: (await import('./hello')).HelloPage })),
  stage: lazy(async () => ({ default: (await import('./ConversationPage')).ConversationPage })),
  turns: lazy(async () => ({ default: (await import('./StagePage')).TurnsPage })),
  character: lazy(async () => ({ default: (await import('./CharacterPage')).CharacterPage })),
  shell: lazy(async () => ({ default: (await import('./ShellPage')).ShellPage })),
  voice: lazy(async () => ({ default: (await import('./VoicePage')).VoicePage })),
}

export function DevPage({ name }: { name: string }) {
  const Page = pages[name]
  if (!Page) return <Text>Pages: {Object.keys(pages).join(', ')}</Text>
  return (
    <Suspense>
      <Page />
    </Suspense>
  )
}
