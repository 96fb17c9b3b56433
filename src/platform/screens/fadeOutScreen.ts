import type { ComponentRef, RefObject } from 'react'
import type { View } from 'react-native'

/**
 * Call this when the screen is replaced by one with the animation "fade". Does nothing on phones, where screens fade
 * by themselves.
 */
export function fadeOutScreen(_screen: RefObject<ComponentRef<typeof View> | null>) {}
