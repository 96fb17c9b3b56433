import { brand, manufacturer } from 'expo-device'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { type ModalOptions, type RenderModal, showModal } from './modals'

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

/** Returns true if this phone draws animated modals wrongly. */
export function isProblematicBrand() {
  return [brand, manufacturer].some((name) => PROBLEMATIC_BRANDS.includes(name?.toLowerCase() ?? ''))
}

const NO_ANIMATION = { animationInTiming: 1, animationOutTiming: 1 }

/** Returns `showSafeModal`, which shows a modal with a margin to the edges of the screen. */
export function useSafeModal() {
  const insets = useSafeAreaInsets()

  /** Returns the same as `showModal`. */
  function showSafeModal(content: RenderModal, { style, ...options }: ModalOptions = {}) {
    const timing = isProblematicBrand() ? NO_ANIMATION : undefined
    const margins = { marginTop: insets.top + 16, marginHorizontal: 16, marginBottom: insets.bottom + 16 }
    return showModal(content, {
      backdropColor: 'rgba(0,0,0,0.5)',
      ...timing,
      ...options,
      style: StyleSheet.flatten([margins, style]),
    })
  }

  return { showSafeModal }
}
