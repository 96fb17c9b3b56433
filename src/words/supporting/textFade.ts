import { interpolate, type SharedValue } from 'react-native-reanimated'

/** What moves the middle of the stage, where its texts stand. */
export type StageProgress = {
  /** 0 with the character in the body, 1 with it in the header. */
  progress: SharedValue<number>
  transcriptProgress: SharedValue<number>
}

/** 0 while the character stands in the way, 1 once it has risen. */
export function risen({ progress }: StageProgress) {
  'worklet'
  return interpolate(progress.get(), [0.5, 1], [0, 1], 'clamp')
}

/** Texts show between the character that has risen and the transcript that covers them. */
export function textFade(stage: StageProgress) {
  'worklet'
  return risen(stage) * interpolate(stage.transcriptProgress.get(), [0, 1], [1, 0], 'clamp')
}
