import type { ComponentPropsWithRef, ComponentType } from 'react'
import { View } from 'react-native'

/** The browser knows the attribute, though the toolkit's types don't. */
export const InertView: ComponentType<ComponentPropsWithRef<typeof View> & { inert: boolean }> = View
