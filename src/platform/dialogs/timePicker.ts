import { DateTimePickerAndroid } from '@react-native-community/datetimepicker'

type MinuteInterval = Parameters<typeof DateTimePickerAndroid.open>[0]['minuteInterval']

export type TimePickerOptions = {
  /** The time that is selected at first. */
  value: Date
  minuteStep: number
  labels: { title: string; done: string; cancel: string }
}

/** Opens the system's dialog for a time of day. Resolves with null if the learner cancels. */
export function pickTime({ value, minuteStep, labels }: TimePickerOptions) {
  // After a journey, the JavaScript engine may still use the old time zone, but the dialog would use the new one. The
  // types of the library lack this option.
  const engineTimeZone = { timeZoneOffsetInMinutes: -value.getTimezoneOffset() }
  return new Promise<Date | null>((resolve) => {
    DateTimePickerAndroid.open({
      value,
      mode: 'time',
      display: 'spinner',
      minuteInterval: minuteStep as MinuteInterval,
      ...engineTimeZone,
      positiveButton: { label: labels.done },
      negativeButton: { label: labels.cancel },
      onChange: ({ type }, picked) => resolve(type === 'set' && picked ? picked : null),
    })
  })
}
