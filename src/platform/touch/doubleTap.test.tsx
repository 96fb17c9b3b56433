/*
 * Sends clicks with chosen times and positions through the real tap listeners to a rendered
 * button, and compares when it reacted.
 */
import { render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import './browserTaps'
import { Pressable } from './Pressable'

it.each([
  [false, [1000, 1800, 1900]],
  [true, [1000, 1200, 1400, 1800, 1900]],
])('ignores quick taps after the first one, unless they are allowed (%s)', (allowsQuickTaps, expected) => {
  const pressedAt: number[] = []
  let now = 0
  render(
    <Pressable role="button" allowsQuickTaps={allowsQuickTaps} onPress={() => pressedAt.push(now)}>
      <Text>Start</Text>
    </Pressable>,
  )
  function tap(timeStamp: number, clientX = 200) {
    now = timeStamp
    // With a `detail` of 0, the click would not be noted as a tap.
    const event = new MouseEvent('click', { bubbles: true, detail: 1, clientX })
    screen.getByRole('button').dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: timeStamp }))
  }
  // 1400 is ignored because even the ignored press at 1200 counts as the last one. 1800 comes 400
  // ms later, over the limit of 350.
  for (const time of [1000, 1200, 1400, 1800]) tap(time)
  tap(1900, 260) // beside the last one
  expect(pressedAt).toEqual(expected)
})
