/*
 * Draws the icon in a space of 36 by 36 units, which `size` scales as a whole. The dots are 6.5
 * units apart around the middle at 18. The bubble is white, so it needs a darker background.
 */
import Svg, { Circle, Path } from 'react-native-svg'
import { classicColors } from '../controls/colors'

/** A speech bubble with three dots. */
export function SpeechIcon({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 36 36">
      <Path
        d="M18 5C9.7 5 3 10.4 3 17.1c0 3.8 2.2 7.2 5.6 9.4l-1 4.5c-.1.6.5 1 1 .7l5.1-2.9c1.4.3 2.8.4 4.3.4 8.3 0 15-5.4 15-12.1S26.3 5 18 5Z"
        fill={classicColors.white}
      />
      {[11.5, 18, 24.5].map((x) => (
        <Circle key={x} cx={x} cy={17} r={2.2} fill={classicColors.primary} />
      ))}
    </Svg>
  )
}
