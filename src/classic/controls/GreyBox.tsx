/*
 * A `View` with a light grey, rounded background. The caller's `style` comes last, so it can
 * override both.
 */
import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { classicColors } from './colors'

export function GreyBox({ style, ...props }: ComponentProps<typeof View>) {
  return <View {...props} style={[styles.box, style]} />
}

const styles = StyleSheet.create({
  box: { backgroundColor: classicColors['light-grey'], borderRadius: 24 },
})
