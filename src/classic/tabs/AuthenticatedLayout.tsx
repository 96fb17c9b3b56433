/*
 * Declares the stack of screens and how each one opens. `screenLayout` wraps every screen in a
 * layer and a boundary whose home is the root path, and `screenOptions` sets the defaults. Options
 * on a single screen take precedence over these defaults, so a screen without any opens with the
 * stack's usual animation and gesture.
 */
import { Stack } from 'expo-router'
import type { ComponentProps } from 'react'
import { ScreenBoundary } from '@/design/layout/ScreenBoundary'
import { modalScreen } from '@/platform/screens/modalScreen'
import { ScreenLayer } from '@/platform/screens/ScreenLayer'
import { classicColors } from '../controls/colors'

type Options = ComponentProps<typeof Stack.Screen>['options']

/**
 * One object for the stack's default background and for the modal options, so that both kinds of
 * screen have the same colour.
 */
const WHITE = { backgroundColor: classicColors.white }
const MODAL: Options = modalScreen(WHITE)
/**
 * The same as `MODAL` except for the duration. It must come after the spread, or a duration from
 * `modalScreen` would replace it.
 */
const FROM_BELOW: Options = { ...modalScreen(WHITE), animationDuration: 300 }

/** The navigation stack for signed-in learners: the tabs, and all classic screens that open in front of them. */
export function AuthenticatedLayout() {
  // Chat, session and language onboarding turn off the gesture, so a swipe does not close them.
  // They have to offer their own way out.
  return (
    <Stack
      screenLayout={({ children }) => (
        <ScreenLayer>
          <ScreenBoundary home="/">{children}</ScreenBoundary>
        </ScreenLayer>
      )}
      screenOptions={{ headerShown: false, contentStyle: WHITE }}
    >
      <Stack.Screen name="(tabs)" />
      <Stack.Screen name="chat" options={{ gestureEnabled: false }} />
      {/* `SessionTransition` covers the screen while it opens. */}
      <Stack.Screen name="session" options={{ animation: 'none', gestureEnabled: false }} />
      <Stack.Screen name="create" />
      <Stack.Screen name="chat_results" />
      <Stack.Screen name="session_results" />
      <Stack.Screen name="objective_results" />
      <Stack.Screen name="mastered" />
      <Stack.Screen name="settings" options={MODAL} />
      <Stack.Screen name="practice" options={FROM_BELOW} />
      <Stack.Screen name="review" options={FROM_BELOW} />
      <Stack.Screen name="language" options={MODAL} />
      <Stack.Screen name="language_onboarding" options={{ gestureEnabled: false }} />
      <Stack.Screen name="level" options={MODAL} />
      <Stack.Screen name="streak" options={FROM_BELOW} />
      <Stack.Screen name="plan" options={FROM_BELOW} />
    </Stack>
  )
}
