import { type ReactNode, useEffect } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Animated, { FadeIn, FadeOut, SlideInDown, SlideOutDown } from 'react-native-reanimated'
import { create } from 'zustand'
import { useBackButton } from '@/platform/screens/useBackButton'
import { useEscapeKey } from '@/platform/screens/useEscapeKey'
import { useScreenChange } from '@/platform/screens/useScreenChange'
import { Pressable } from '@/platform/touch/Pressable'

export type ModalOptions = {
  /** Name of the modal for screen readers. */
  label?: string
  backdropColor?: string
  /** Style of the container, which fills the screen. Its margins position the content. */
  style?: StyleProp<ViewStyle>
  /** Called when the learner presses the backdrop, Back or Escape, which also closes the modal. */
  onBackdropPress?: () => void
  /** Duration of the opening and of the closing animation. */
  animationMs?: number
}

/** Renders the content of a modal. `close` closes the modal. */
export type RenderModal = (close: () => void) => ReactNode

type OpenModal = { id: number; content: RenderModal; options: ModalOptions }

const useModals = create<OpenModal[]>(() => [])
let modalCount = 0

/** Shows content in front of all classic screens. */
export function showModal(content: RenderModal, options: ModalOptions) {
  const modal = { id: ++modalCount, content, options }
  useModals.setState((modals) => [...modals, modal], true)
}

export const hideAllModals = () => useModals.setState([], true)

const useCoverCount = create(() => 0)

/** While the calling component is mounted, `useHasModal` returns true. For overlays that cover all screens. */
export function useCountsAsModal() {
  useEffect(() => {
    useCoverCount.setState((count) => count + 1, true)
    return () => useCoverCount.setState((count) => count - 1, true)
  }, [])
}

export function useHasModal() {
  const coverCount = useCoverCount()
  const hasModal = useModals((modals) => modals.length > 0)
  return hasModal || coverCount > 0
}

/**
 * Renders all open modals. They are plain views instead of React Native's `Modal`, because sheets must be able to
 * open in front of them.
 */
export function ModalPortal() {
  return useModals().map((modal, index, { length }) => (
    <PresentedModal key={modal.id} modal={modal} isUppermost={index === length - 1} />
  ))
}

function PresentedModal({ modal, isUppermost }: { modal: OpenModal; isUppermost: boolean }) {
  const { label, backdropColor, style, onBackdropPress, animationMs = 250 } = modal.options
  const close = () => useModals.setState((modals) => modals.filter((other) => other !== modal), true)
  function handleBackdropPress() {
    onBackdropPress?.()
    close()
  }
  useBackButton(true, handleBackdropPress)
  useEscapeKey(isUppermost, handleBackdropPress)
  useScreenChange(true, close) // a link can open another screen
  return (
    <View
      role="dialog"
      aria-modal
      aria-label={label}
      onAccessibilityEscape={handleBackdropPress} // VoiceOver's gesture to close something
      style={styles.place}
    >
      <Animated.View
        entering={FadeIn.duration(animationMs)}
        exiting={FadeOut.duration(animationMs)}
        style={[StyleSheet.absoluteFill, { backgroundColor: backdropColor }]}
      >
        <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={handleBackdropPress} />
      </Animated.View>
      <Animated.View
        entering={SlideInDown.duration(animationMs)}
        exiting={SlideOutDown.duration(animationMs)}
        pointerEvents="box-none"
        style={styles.layer}
      >
        <View style={[styles.box, style]}>{modal.content(close)}</View>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  layer: { flex: 1 },
  box: { flex: 1, pointerEvents: 'box-none' },
})
