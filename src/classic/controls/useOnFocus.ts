import { useFocusEffect } from 'expo-router'
import { type EffectCallback, useCallback } from 'react'
import { useLatestRef } from '@/core/useLatestRef'

/**
 * Calls `effect` each time the screen gets the focus, and the function that it returns when the screen loses the focus.
 * Unlike with `useFocusEffect`, `effect` may be a new function in every render.
 */
export function useOnFocus(effect: EffectCallback) {
  const latestEffect = useLatestRef(effect)
  useFocusEffect(useCallback(() => latestEffect.current(), [latestEffect]))
}
