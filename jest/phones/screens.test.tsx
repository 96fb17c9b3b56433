/*
 * Renders the app's screens and the controls of the gallery, which it finds by file pattern, so a
 * new file gets a test without a change here. Everything goes through `draw`, which fails if
 * rendering throws or if a screen reader could not use a control. The tests share one signed-in
 * learner and the vocabulary that is loaded before them.
 */
import { globSync } from 'node:fs'
import { basename } from 'node:path'
import { act, type ComponentType, type ReactNode } from 'react'
import { View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { createRoot } from 'test-renderer'
import { checkUserStatus } from '@/core/account/checkUserStatus'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { signInLearner, startSandbox } from '@/core/testing/sandbox'
import { ConversationProvider } from '@/stage/conversation/ConversationProvider'
import { SelectView } from '@/vocabulary/add/SelectView'
import { createWordDraft } from '@/vocabulary/stream/wordDraft'
import { WordInfoProvider } from '@/words/WordInfoProvider'
import { findScreenReaderFaults } from './screenReader'

// Time in which a screen can render content that appears late.
const SETTLED_MS = 250
const PHONE = { frame: { x: 0, y: 0, width: 402, height: 874 }, insets: { top: 47, bottom: 34, left: 0, right: 0 } }

startSandbox()
beforeAll(async () => {
  await signInLearner('returning')
  await checkUserStatus()
  // The practice screens need words.
  await useUserVocabStore.getState().loadVocab('Spanish')
  // Read after loading, because `getState()` returns a snapshot: one taken earlier would lack the
  // new words.
  const { vocab, setPracticeVocab } = useUserVocabStore.getState()
  setPracticeVocab(vocab)
})

// Tests the renderer itself. If it accepted bare text, the tests below would pass for screens that
// crash on phones.
it('fails if a text is not inside a text component', async () => {
  const text = 'Browsers show this text, but phones crash.'
  await expect(draw(<View>{text}</View>)).rejects.toThrow(/Text/)
})

/**
 * Runs while the tests are being defined, since `it.each` needs the list at once. The pattern
 * starts from the working directory, while the `require` below starts from this folder, hence its
 * `../../`.
 */
const screens = globSync('src/routes/{new,(authenticated),(onboarding)}/**/*.tsx').filter(
  (file) => !file.includes('_layout'),
)
it.each(screens)('renders %s', async (file) => {
  const { default: Screen } = require(`../../${file}`) as { default: ComponentType }
  await draw(<Screen />)
})

/**
 * The expression is tested against the whole path. It is case-sensitive, so the folder `gallery`
 * does not exclude every file.
 */
const controls = globSync('src/dev/gallery/*.tsx').filter((file) => !/Gallery|Section/.test(file))
it.each(controls)('renders the controls of %s', async (file) => {
  const groups = require(`../../${file}`) as Record<string, ComponentType>
  // Each file must export a component with the name of the file, such as `Buttons` in
  // `Buttons.tsx`. Without it, React gets `undefined` and the test fails.
  const Controls = groups[basename(file, '.tsx')]!
  await draw(<Controls />)
})

it('renders the list of generated words', async () => {
  const vocab = useUserVocabStore.getState().vocab[0]!
  const draft = createWordDraft()
  draft.setState({ selectedWords: [{ vocab, _tempId: 'generated' }] })
  await draw(<SelectView topic="" draft={draft} onBack={() => {}} onClose={() => {}} />)
})

async function draw(screen: ReactNode) {
  const root = createRoot({ textComponentTypes: ['Text', 'RCTText'], publicTextComponentTypes: ['Text'] })
  await act(async () =>
    root.render(
      <GestureHandlerRootView>
        <SafeAreaProvider initialMetrics={PHONE}>
          <ConversationProvider>
            <WordInfoProvider>{screen}</WordInfoProvider>
          </ConversationProvider>
        </SafeAreaProvider>
      </GestureHandlerRootView>,
    ),
  )
  // Waits in real time inside `act`, so that updates from timers and requests are rendered before
  // the check.
  await act(() => new Promise((resolve) => setTimeout(resolve, SETTLED_MS)))
  // Collected while the tree exists, but compared after unmounting, so that a fault does not leave
  // the screen mounted for the next test.
  const faults = findScreenReaderFaults(root.container)
  await act(async () => root.unmount())
  expect(faults).toEqual([])
}
