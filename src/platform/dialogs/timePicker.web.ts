import { openDialog } from './browserDialog'
import type { TimePickerOptions } from './timePicker'

/** Opens a dialog with the browser's field for a time. Resolves with null if the learner cancels. */
export function pickTime({ value, minuteStep, labels }: TimePickerOptions) {
  const field = document.createElement('input')
  field.type = 'time'
  field.step = `${minuteStep * 60}`
  field.value = value.toTimeString().slice(0, 5)
  field.ariaLabel = labels.title
  return new Promise<Date | null>((resolve) => {
    function submit() {
      if (!field.value) return resolve(null)
      const [hours = 0, minutes = 0] = field.value.split(':').map(Number)
      const time = new Date(value)
      time.setHours(hours, minutes - (minutes % minuteStep), 0, 0) // the learner can type any time
      resolve(time)
    }
    openDialog({
      kind: 'alert',
      title: labels.title,
      content: field,
      cancelable: true,
      onCancel: () => resolve(null),
      buttons: [
        { text: labels.cancel, onPress: () => resolve(null) },
        { text: labels.done, onPress: submit },
      ],
    })
  })
}
