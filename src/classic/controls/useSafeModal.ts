import { brand, manufacturer } from 'expo-device'
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { type ModalOptions, showModal } from './modals'

/** On phones of these makers animated modals are drawn wrongly. */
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

/** Gives `showSafeModal`, which keeps a modal clear of the screen's edges. */
export function useSafeModal() {
  const insets = useSafeAreaInsets()

  /** `onModalId` gets the modal's id, and nothing once the modal has been hidden. */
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
