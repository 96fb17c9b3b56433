/** The simulated phones. Sizes are in points. The first device of each platform is its default. */
export const devices = {
  iPhone15: {
    platform: 'ios',
    width: 393,
    height: 852,
    scale: 3,
    insets: { top: 59, bottom: 34, left: 0, right: 0 },
    keyboardHeight: 336,
  },
  iPhoneSE: {
    platform: 'ios',
    width: 375,
    height: 667,
    scale: 2,
    insets: { top: 20, bottom: 0, left: 0, right: 0 },
    keyboardHeight: 260,
  },
  tablet: {
    platform: 'ios',
    width: 820,
    height: 1180,
    scale: 2,
    insets: { top: 24, bottom: 20, left: 0, right: 0 },
    keyboardHeight: 340,
  },
  tabletOnItsSide: {
    platform: 'ios',
    width: 1180,
    height: 820,
    scale: 2,
    insets: { top: 24, bottom: 20, left: 0, right: 0 },
    keyboardHeight: 420,
  },
  smallAndroid: {
    platform: 'android',
    width: 360,
    height: 640,
    scale: 2,
    insets: { top: 24, bottom: 48, left: 0, right: 0 },
    keyboardHeight: 250,
  },
}

/**
 * Derived from the keys of `devices`, so a phone added there is a valid name at once, and removing
 * one turns its remaining uses into type errors.
 */
export type Device = keyof typeof devices

/**
 * Narrows any string to a `Device` by looking it up as a key: `iPhoneSE` passes, while `iPhone`
 * does not, because a key must match as a whole.
 */
export const isDevice = (name: string): name is Device => name in devices
