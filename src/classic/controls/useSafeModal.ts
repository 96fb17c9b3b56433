import { brand, manufacturer } from 'expo-device'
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

/** Returns `showSafeModal`, which shows a modal with a margin to the edges of the screen. */
export function useSafeModal() {
  const insets = useSafeAreaInsets()

  function showSafeModal(content: RenderModal, options: ModalOptions = {}) {
    showModal(content, {
      backdropColor: 'rgba(0,0,0,0.5)',
      style: { marginTop: insets.top + 16, marginHorizontal: 16, marginBottom: insets.bottom + 16 },
      ...(isProblematicBrand() && { animationMs: 1 }),
      ...options,
    })
  }

  return { showSafeModal }
}
