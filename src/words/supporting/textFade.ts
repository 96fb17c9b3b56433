import { interpolate, type SharedValue } from 'react-native-reanimated'

/** Animated values that decide whether the texts of a conversation are visible. */
export type StageProgress = {
  /** 0: the tutor is in the middle of the screen. 1: it is in the header. */
  progress: SharedValue<number>
  transcriptProgress: SharedValue<number>
}

/** Returns 0 while the tutor covers the place of the texts, and 1 when it has moved to the header. */
export function getRiseProgress({ progress }: StageProgress) {
  'worklet'
  return interpolate(progress.get(), [0.5, 1], [0, 1], 'clamp')
}

/** Returns the opacity of the texts. They are hidden while the tutor or the transcript covers them. */
export function getTextOpacity(stage: StageProgress) {
  'worklet'
  return getRiseProgress(stage) * interpolate(stage.transcriptProgress.get(), [0, 1], [1, 0], 'clamp')
}
