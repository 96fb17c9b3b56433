import type { StyleProp, ViewStyle } from 'react-native'

/**
 * The opacity of an animation that must be ready before it is shown. It is too low to be seen, but high enough for
 * Android to draw the animation. Otherwise, the first frames would be missing later.
 */
export const PRELOADING_OPACITY = 0.01

export type AnimationFile = {
  source: number
  artboard: string
  machine: string
  /** Triggers that the file fires while it plays, to report its progress. */
  reports: readonly string[]
}

/** Controls a loaded animation. Names that do not exist in the file are ignored. */
export type AnimationPlayer = {
  play(): void
  pause(): void
  /** Continues a paused animation. */
  playIfNeeded(): void
  setBoolean(name: string, value: boolean): void
  fire(trigger: string): void
}

export type AnimationViewProps = {
  file: AnimationFile
  /** Whether the animation starts by itself, which is the default. Otherwise it waits for `play`. */
  autoplay?: boolean
  fit?: 'contain' | 'cover'
  style?: StyleProp<ViewStyle>
  /** Called before the first frame is drawn, so that values set here apply from the start. */
  onReady?: (player: AnimationPlayer) => void
  /**
   * Called when the first frame is visible. Android draws it only with an opacity of at least `PRELOADING_OPACITY`.
   */
  onFirstFrame?: () => void
  onReport?: (name: string) => void
  /** Called if the file is missing or broken. The view then stays empty. */
  onFailure?: () => void
}
