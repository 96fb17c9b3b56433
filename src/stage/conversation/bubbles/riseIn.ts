import { Easing, FadeInDown } from 'react-native-reanimated'

export const RISE_MS = 320

/** An entrance that slows down. (Of easings, entrances in a browser know curves only.) */
export const riseIn = (delay: number) =>
  FadeInDown.delay(delay)
    .duration(RISE_MS)
    .easing(Easing.bezier(0.33, 1, 0.68, 1))
