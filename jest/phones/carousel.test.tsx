/*
 * Draws the home carousel with two slides on a simulated phone and taps it through a gesture
 * controller. Each row of the table sets `interactive` and the arguments that the first call of
 * `onIndexChange` must have, or `undefined` if there must be no call.
 */
import { act } from 'react'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { createGestureController } from 'react-native-gesture-handler/jest-utils'
import { makeMutable } from 'react-native-reanimated'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { createRoot } from 'test-renderer'
import { HomeOverlayCarousel } from '@/home/idle/HomeOverlayCarousel'

const PHONE = { frame: { x: 0, y: 0, width: 402, height: 874 }, insets: { top: 47, bottom: 34, left: 0, right: 0 } }
const slide = { meta: 'On the road', title: 'Check in', onStartPress() {}, startDisabled: false }

it.each([
  ['shows the next card after a tap', true, [1]],
  ['ignores taps while the page is hidden', false, undefined],
])('%s', async (_, interactive, expectedCall) => {
  const onIndexChange = jest.fn()
  const root = createRoot({ textComponentTypes: ['Text', 'RCTText'], publicTextComponentTypes: ['Text'] })
  await act(async () =>
    root.render(
      <GestureHandlerRootView>
        <SafeAreaProvider initialMetrics={PHONE}>
          <HomeOverlayCarousel
            slides={[
              { ...slide, id: 'objective' },
              { ...slide, id: 'chat' },
            ]}
            activeIndex={0}
            onIndexChange={onIndexChange}
            interactive={interactive}
            containerTopY={400}
            textFadeStyle={{}}
            buttonAnimStyle={{}}
            dotsAnimStyle={{}}
            startFlipProgress={makeMutable(0)}
          />
        </SafeAreaProvider>
      </GestureHandlerRootView>,
    ),
  )
  // Finds the native view that carries two gesture handlers. The test drives the second one, so
  // the order of the gestures in the carousel matters here.
  const [detector] = root.container.queryAll(({ props }) => props.handlerTags?.length === 2)
  const [, handlerTag] = detector!.props.handlerTags
  // The signature asks for a string. The cast lets an object with the handler's tag through.
  const finger = createGestureController({ handlerTag, detectorCallbacks: {} } as unknown as string)
  await act(async () => {
    finger.begin()
    finger.activate()
    finger.end()
  })
  // `calls[0]` is undefined without a call, so one assertion serves both rows. With slide 0
  // active, a tap must ask for index 1.
  expect(onIndexChange.mock.calls[0]).toEqual(expectedCall)
})
