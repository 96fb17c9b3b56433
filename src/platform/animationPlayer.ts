import type { StyleProp, ViewStyle } from 'react-native'

export type AnimationFile = {
  source: number
  artboard: string
  machine: string
  /** Triggers of the file's view model that the file itself fires, to tell the app how far it is. */
  reports: readonly string[]
}

/** What a loaded animation can be told. Names that the file lacks are ignored. */
export type AnimationPlayer = {
  play(): void
  pause(): void
  /** Plays on if it has been paused. */
  playIfNeeded(): void
  setBoolean(name: string, value: boolean): void
  fire(trigger: string): void
}

export type AnimationViewProps = {
  file: AnimationFile
  /** Plays by itself; otherwise it waits for `play`. */
  autoplay?: boolean
  fit?: 'contain' | 'cover'
  style?: StyleProp<ViewStyle>
  /** Comes before the first frame is drawn: what is set here shows from the start. */
  onReady?: (player: AnimationPlayer) => void
  /** Comes when the first frame can be seen. Android draws it only where the view is visible, at least 1% opaque. */
  onFirstFrame?: () => void
  onReport?: (name: string) => void
  /** The file is missing or broken; the view stays empty. */
  onFailure?: () => void
}
