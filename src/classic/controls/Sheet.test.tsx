import { render } from '@testing-library/react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Sheet } from './Sheet'

it('leaves Back to the screen until it is presented', async () => {
  const metrics = { frame: { x: 0, y: 0, width: 402, height: 874 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } }
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Sheet label="Words">{null}</Sheet>
    </SafeAreaProvider>,
  )
  await new Promise((resolve) => setTimeout(resolve, 400)) // by then a screen has taken it
  expect(history.state).toBeNull()
})
