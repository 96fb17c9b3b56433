import type { ComponentRef, RefObject } from 'react'
import type { View } from 'react-native'

/** Call it as this screen gives way to one with the animation "fade". Phones fade by themselves. */
export function fadeOver(_screen: RefObject<ComponentRef<typeof View> | null>) {}
