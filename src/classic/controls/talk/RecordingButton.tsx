import { useEffect, useEffectEvent } from 'react'
import { addRecordingListener } from '@/voice/playback/audioPlayback'
import { RecordingButtonVisual } from './RecordingButtonVisual'
import { useTalkButton } from './useTalkButton'

/** Shows the volume of a running recording. The parent must start and stop the recording. */
export function RecordingButton({ size }: { size: number }) {
  const button = useTalkButton(
    { autoRecord: true },
    { speechThreshold: { normal: 0.15, autoStop: 0.2 }, loudestVolume: 1 },
  )
  const handleVolume = useEffectEvent(button.handleVolume)
  useEffect(() => {
    const subscription = addRecordingListener(({ volume }) => handleVolume(volume))
    return () => subscription.remove()
  }, [])
  return <RecordingButtonVisual size={size} {...button.visualProps} />
}
