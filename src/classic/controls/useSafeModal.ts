import { brand, manufacturer } from 'expo-device'
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { type ModalOptions, showModal } from './modals'

/** Phones of these brands draw animated modals wrongly. */
const PROBLEMATIC_BRANDS = [
  'xiaomi',
  'oppo',
  'motorola',
  'vivo',
  'oneplus',
  'huawei',
  'realme',
  'honor',
  'transsion',
  'lenovo',
  'zte',
  'meizu',
  'coolpad',
]

export function isProblematicBrand() {
  return [brand, manufacturer].some((name) => PROBLEMATIC_BRANDS.includes(name?.toLowerCase() ?? ''))
}

/** Returns `showSafeModal`, which shows a modal with a margin to the edges of the screen. */
export function useSafeModal() {
  const insets = useSafeAreaInsets()

  /** `onModalId` is called with the modal's ID, and with undefined after the modal has disappeared. */
  function showSafeModal(
    content: () => ReactNode,
    { style, ...options }: ModalOptions = {},
    onModalId?: (id: string | undefined) => void,
  ) {
    const timing = isProblematicBrand() ? { animationInTiming: 1, animationOutTiming: 1 } : undefined
    const margins = { marginTop: insets.top + 16, marginHorizontal: 16, marginBottom: insets.bottom + 16 }
    const { id, hidden } = showModal(content, {
      backdropColor: 'rgba(0,0,0,0.5)',
      ...timing,
      ...options,
      style: StyleSheet.flatten([margins, style]),
    })
    onModalId?.(id)
    hidden.then(() => onModalId?.(undefined))
  }

  return { showSafeModal }
}
