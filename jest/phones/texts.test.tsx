/*
 * Checks how texts follow the system text size, shrink to fit and are cut off, for the app's own
 * text components, the tutor's Markdown and the subtitles. `setFontScale` changes the dimensions
 * inside `act`, so that mounted texts render again, and each test starts at a scale of 1. `draw`
 * returns functions instead of values, because sizes must be read anew after each change.
 */
import { act, type ComponentType, type ReactNode } from 'react'
import { Dimensions, StyleSheet, type TextStyle } from 'react-native'
import { makeMutable } from 'react-native-reanimated'
import { createRoot } from 'test-renderer'
import { StyledText } from '@/classic/controls/StyledText'
import { AppText } from '@/design/text/AppText'
import { AppTextInput } from '@/design/text/AppTextInput'
import { TutorMarkdown } from '@/design/text/TutorMarkdown'
import { PhoneProviders } from '@/platform/screens/PhoneProviders'
import { ConversationSubtitles } from '@/stage/conversation/subtitles/ConversationSubtitles'
import { useSubtitleWordsStore } from '@/voice/tutor/useSubtitleWordsStore'

/**
 * A copy from before the first change. Each call of `setFontScale` starts from it and changes
 * nothing but the scale.
 */
const screen = { ...Dimensions.get('window') }
const setFontScale = (fontScale: number) =>
  act(async () => Dimensions.set({ window: { ...screen, fontScale }, screen: { ...screen, fontScale } }))
beforeEach(() => setFontScale(1))

async function draw(text: ReactNode) {
  const root = createRoot({ textComponentTypes: ['Text', 'RCTText'], publicTextComponentTypes: ['Text'] })
  await act(async () => root.render(<PhoneProviders>{text}</PhoneProviders>))
  // Recognises the native text or input by a prop that both have, whatever the type of the view.
  const host = () => root.container.queryAll(({ props }) => props.allowFontScaling !== undefined)[0]!
  return {
    readSize() {
      const { fontSize, lineHeight } = StyleSheet.flatten(host().props.style)
      return { fontSize, lineHeight }
    },
    host,
    root,
  }
}

const style = { fontSize: 20, lineHeight: 30 }

it.each<[string, ComponentType<{ style: TextStyle }>]>([
  ['AppText', AppText],
  ['AppTextInput', AppTextInput],
  ['StyledText', StyledText],
])('%s scales its font size and line height with the system text size, up to 130 %', async (_, Text) => {
  const { readSize, host } = await draw(<Text style={style} />)
  // The components scale the size themselves. If the system did so too, a scale of 1.25 would
  // count twice.
  expect(host().props.allowFontScaling).toBe(false)
  expect(readSize()).toEqual(style)
  await setFontScale(1.25)
  expect(readSize()).toEqual({ fontSize: 25, lineHeight: 37.5 })
  await setFontScale(2)
  // A scale of 2 is limited to 1.3: 20 × 1.3 = 26 and 30 × 1.3 = 39.
  expect(readSize()).toEqual({ fontSize: 26, lineHeight: 39 })
})

it('limits the size of the tutor’s Markdown, whose library follows the system text size', async () => {
  await setFontScale(2)
  const greeting = 'Hola'
  const { root } = await draw(<TutorMarkdown style={{ body: style }}>{greeting}</TutorMarkdown>)
  await act(async () => import('react-native-markdown-display')) // loaded on use
  const [text] = root.container.queryAll(({ children }) => children[0] === greeting)
  expect(text!.props.allowFontScaling).not.toBe(false)
  // The library's text is still multiplied by the system's 2, so the style must contain half of
  // the limited size: 13 × 2 = 26.
  expect(StyleSheet.flatten(text!.props.style)).toMatchObject({ fontSize: 26 / 2, lineHeight: 39 / 2 })
})

// A single word gets one line although two are allowed, so that it has to shrink. The Japanese
// text has no spaces either, but it can wrap between characters and keeps both lines.
it.each([
  ['Equilibrado', 1],
  ['Muy equilibrado', 2],
  ['お会計をお願いします', 2],
])('shrinks a single word instead of breaking it: %s', async (text, lines) => {
  const { host } = await draw(
    <AppText adjustsFontSizeToFit numberOfLines={2}>
      {text}
    </AppText>,
  )
  expect(host().props.numberOfLines).toBe(lines)
})

it('cuts off a text that is too long even at its minimum size, until there is more space', async () => {
  const { readSize, host } = await draw(
    <AppText adjustsFontSizeToFit minimumFontScale={0.5} numberOfLines={2} style={[style, { maxHeight: 30 }]}>
      Geschwindigkeitsbegrenzung
    </AppText>,
  )
  // Reports a layout as the phone would, in a box 210 wide. The height of the capitals, 0.7 of the
  // drawn size, lets the component work out how far the text was shrunk.
  const layOut = (drawnSize: number, width: number) => {
    const lines = [{ capHeight: 0.7 * drawnSize, width }]
    return act(async () => host().props.onTextLayout({ nativeEvent: { lines }, currentTarget: { offsetWidth: 210 } }))
  }
  // The minimum is 20 × 0.5 = 10. A drawn size of 12 is above it, so shrinking goes on.
  await layOut(12, 200)
  expect(host().props.adjustsFontSizeToFit).toBe(true)
  await layOut(4, 60) // Android can report this for a text that fits
  expect(host().props.adjustsFontSizeToFit).toBe(true)
  // Now 8 is below the minimum of 10, and the line nearly fills the box, unlike the 60 before.
  // Shrinking stops, and the text is set to half its size: 10, with a line height of 15.
  await layOut(8, 200)
  expect(host().props.adjustsFontSizeToFit).toBe(false)
  expect(readSize()).toEqual({ fontSize: 10, lineHeight: 15 })
  expect(StyleSheet.flatten(host().props.style).maxHeight).toBeUndefined() // both lines are visible
  // A line of 205 still fills the box of 210, so the text stays cut off.
  await layOut(10, 205)
  expect(host().props.adjustsFontSizeToFit).toBe(false)
  // A line reported as 300 wide, more than the box, must switch the fitting on again.
  await layOut(10, 300)
  expect(host().props.adjustsFontSizeToFit).toBe(true)
})

it('shows two complete lines of subtitles, also with large text', async () => {
  useSubtitleWordsStore.setState({ words: ['Buenas ', 'noches'] })
  await setFontScale(1.3)
  const progress = makeMutable(1)
  const { readSize, root } = await draw(
    <ConversationSubtitles visible progress={progress} transcriptProgress={makeMutable(0)} />,
  )
  // The box that clips the subtitles is known only by its hidden overflow.
  const [box] = root.container.queryAll(({ props }) => StyleSheet.flatten(props.style)?.overflow === 'hidden')
  // The height must grow with the scaled line height, or the second line would be cut at 1.3. The
  // comparison allows for rounding in fractions.
  expect(StyleSheet.flatten(box!.props.style).height).toBeCloseTo(2 * Number(readSize().lineHeight))
})
