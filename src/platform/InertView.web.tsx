import type { ComponentType } from 'react'
import { View, type ViewProps } from 'react-native'

/** The browser knows the attribute, though the toolkit's types don't. */
export const InertView: ComponentType<ViewProps & { inert: boolean }> = View
