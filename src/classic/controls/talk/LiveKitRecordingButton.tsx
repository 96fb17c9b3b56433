/*
 * Connects the talk button to a LiveKit microphone track. `useTalkButton` decides when to switch
 * the microphone and supplies the animation values; this component feeds it the measured volume
 * and passes its visual props on to `RecordingButtonVisual`.
 */
import type { LocalAudioTrack } from 'livekit-client'
import { useEffect, useEffectEvent } from 'react'
import { watchVolume } from '@/platform/sound/trackProcessors'
import { RecordingButtonVisual } from './RecordingButtonVisual'
import { type TalkButtonProps, useTalkButton } from './useTalkButton'

type LiveKitRecordingButtonProps = TalkButtonProps & {
  setMicEnabled: (enabled: boolean) => Promise<void>
  localMicTrack: LocalAudioTrack | undefined
}

/** The button for speaking to the tutor in the voice room. With `autoRecord` it needs no press. */
export function LiveKitRecordingButton({ setMicEnabled, localMicTrack, ...props }: LiveKitRecordingButtonProps) {
  const button = useTalkButton(props, {
    open: () => void setMicEnabled(true),
    close: () => setMicEnabled(false),
    speechThreshold: { normal: 0.3, autoStop: 0.4 },
    loudestVolume: 0.6,
  })
  // Calls the handler of the latest render, so the effect needn't watch the volume anew whenever
  // the handler changes.
  const handleVolume = useEffectEvent(button.handleVolume)
  useEffect(() => {
    if (!localMicTrack) return
    // The returned function is the effect's cleanup, which runs when the track changes or the
    // button unmounts.
    return watchVolume(localMicTrack, (volume, measuredAt) => handleVolume(volume, measuredAt))
  }, [localMicTrack])
  return <RecordingButtonVisual size={props.size} {...button.visualProps} />
}
