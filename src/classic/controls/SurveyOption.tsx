/*
 * Draws a radio option whose background and texts fade between two colors when `selected` changes.
 * `SurveyOption` puts its `selected` flag into a context, and a `SurveyText` at any depth below it
 * reads the flag, so the texts need no prop of their own.
 */
import { type ComponentProps, createContext, type ReactNode, use } from 'react'
import Animated, { css } from 'react-native-reanimated'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { classicColors } from './colors'
import { StyledText } from './StyledText'

/**
 * Shared by the row's background and the text color, so that both fades end together.
 */
const TRANSITION_MS = 200

type SurveyOptionProps = {
  selected: boolean
  onPress: () => void
  image?: ReactNode
  /** Use `SurveyText` for the texts: it turns white when the option is selected. */
  children: ReactNode
}

/**
 * The default applies to a `SurveyText` outside an option, which is then black.
 */
const SelectedContext = createContext(false)

/** One of several options. It turns black when it is selected. */
export function SurveyOption({ selected, onPress, image, children }: SurveyOptionProps) {
  return (
    <PressableFeedback role="radio" aria-checked={selected} onPress={onPress}>
      <Animated.View
        style={[styles.row, { backgroundColor: selected ? classicColors.black : classicColors['light-grey'] }]}
      >
        {image}
        <SelectedContext value={selected}>{children}</SelectedContext>
      </Animated.View>
    </PressableFeedback>
  )
}

const AnimatedStyledText = Animated.createAnimatedComponent(StyledText)

export function SurveyText({ style, ...props }: ComponentProps<typeof StyledText>) {
  // This color goes through `style`, not through the `color` prop, because the CSS transition in
  // `styles.text` acts on style properties.
  const color = use(SelectedContext) ? classicColors.white : classicColors.black
  return <AnimatedStyledText {...props} style={[styles.text, { color }, style]} />
}

const styles = css.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 20,
    paddingVertical: 16,
    borderRadius: 24,
    transitionProperty: 'backgroundColor',
    transitionDuration: TRANSITION_MS,
  },
  text: { flexShrink: 1, transitionProperty: 'color', transitionDuration: TRANSITION_MS },
})
