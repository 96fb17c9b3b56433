/*
 * Sets up the navigation stack together with the providers that its screens share. The providers
 * wrap the whole stack, so a conversation or a word sheet can outlive the screen that started it.
 * Most screens sit behind a guard that needs a user or an active handoff; the entry screens, the
 * home and the onboarding are reachable without either. Small helpers at the end build the
 * options, so a screen states just its background and its way of appearing.
 */
import { Stack } from 'expo-router'
import type { ComponentProps } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { useAuthenticatedResync } from '@/core/account/useAuthenticatedResync'
import { ScreenBoundary } from '@/design/layout/ScreenBoundary'
import { ToastPortal } from '@/design/layout/ToastPortal'
import { colors } from '@/design/tokens'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { canShowScreenBelow } from '@/platform/screens/canShowScreenBelow'
import { modalScreen } from '@/platform/screens/modalScreen'
import { ScreenLayer } from '@/platform/screens/ScreenLayer'
import { ConversationProvider } from '@/stage/conversation/ConversationProvider'
import { WordInfoProvider } from '@/words/WordInfoProvider'

/**
 * Derived from the component's own props, so the option constants below are checked against what
 * expo-router accepts.
 */
type Options = ComponentProps<typeof Stack.Screen>['options']

/** The layout of the new flow. All its screens share one conversation, one word sheet and one toast. */
export function NewLayout() {
  useAuthenticatedResync()
  return (
    <ConversationProvider>
      <WordInfoProvider>
        <Screens />
        <ToastPortal />
      </WordInfoProvider>
    </ConversationProvider>
  )
}

function Screens() {
  // `user` alone isn't enough for the guard: with no user and an active handoff it is still true,
  // so the protected screens exist. When both are missing, expo-router makes them unavailable.
  const { user } = useAuth()
  // A handoff opens these screens before `user` is set.
  const handoffActive = useOnboardingHomeHandoffStore(({ phase }) => isHandoffActivePhase(phase))
  return (
    <Stack
      screenLayout={({ children }) => (
        <ScreenLayer>
          <ScreenBoundary home="/new/home">{children}</ScreenBoundary>
        </ScreenLayer>
      )}
      screenOptions={{ headerShown: false, contentStyle: background(colors.background.subtle) }}
    >
      <Stack.Screen name="index" />
      <Stack.Screen name="screen-picker" />
      <Stack.Screen name="storybook" />
      <Stack.Screen name="home" options={{ animation: 'none', contentStyle: background(colors.background.default) }} />
      <Stack.Protected guard={!!user || handoffActive}>
        <Stack.Screen name="(progress)/my-goals" options={modal()} />
        <Stack.Screen name="(custom-conversations)/roleplay" options={modal()} />
        <Stack.Screen name="calibration-confirm" options={modal()} />
        <Stack.Screen name="(custom-conversations)/roleplay-conversation" options={modal(colors.background.default)} />
        <Stack.Screen name="(custom-conversations)/lesson" options={modal()} />
        <Stack.Screen name="(custom-conversations)/lesson-conversation" options={modal(colors.background.default)} />
        <Stack.Screen name="(progress)/vocab" options={modal()} />
        <Stack.Screen name="(progress)/level" options={modal(colors.background.inverse)} />
        <Stack.Screen name="(progress)/streak" options={modal(colors.background.accent)} />
        <Stack.Screen name="(results)/streak-completed" options={modal(colors.background.accent)} />
        <Stack.Screen name="(results)/objective-results" options={modal()} />
        <Stack.Screen
          name="(results)/objective-summary"
          options={canShowScreenBelow ? OVER_THE_SCREEN_BELOW : modal()}
        />
        <Stack.Screen name="conversation-history" options={modal()} />
        <Stack.Screen name="(results)/conversation-transcript" options={TRANSCRIPT} />
        <Stack.Screen name="settings" options={modal()} />
      </Stack.Protected>
      <Stack.Screen
        name="onboarding"
        options={
          canShowScreenBelow ? OVER_THE_SCREEN_BELOW : { ...modal(colors.background.default), animation: 'none' }
        }
      />
    </Stack>
  )
}

const background = (backgroundColor: string) => ({ backgroundColor })

/**
 * The default colour matches the stack's own `contentStyle`. Screens with another background pass
 * it here, so that the right colour is behind their content while they slide in.
 */
const modal = (color: string = colors.background.subtle): Options => modalScreen(background(color))

/** On iPhones, this direction makes the screen slide up. On Android it doesn't change the animation. */
const TRANSCRIPT: Options = { gestureDirection: 'vertical', gestureEnabled: false }

/**
 * Keeps the previous screen visible through a transparent background. The stack adds no animation
 * or swipe of its own, so the screen itself must provide its way in and out. Where
 * `canShowScreenBelow` is false, the callers use an opaque modal instead.
 */
const OVER_THE_SCREEN_BELOW: Options = {
  presentation: 'transparentModal',
  animation: 'none',
  gestureEnabled: false,
  contentStyle: background('transparent'),
}
