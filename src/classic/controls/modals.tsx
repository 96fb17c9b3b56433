import { type ReactNode, useEffect } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Animated, { FadeIn, FadeOut, SlideInDown, SlideOutDown } from 'react-native-reanimated'
import { create } from 'zustand'
import { DeferredTouchView } from '@/design/DeferredTouchView'
import { AutoFocusView } from '@/platform/AutoFocusView'
import { useBackButton } from '@/platform/useBackButton'
import { useEscapeKey } from '@/platform/useEscapeKey'
import { useScreenChange } from '@/platform/useScreenChange'

export type ModalOptions = {
  /** Name of the modal for screen readers. */
  label?: string
  backdropColor?: string
  /** Style of the container, which fills the screen. Its margins position the content. */
  style?: StyleProp<ViewStyle>
  /** Called when the learner presses the backdrop, Back or Escape, which also closes the modal. */
  onBackdropPress?: () => void
  animationInTiming?: number
  animationOutTiming?: number
}

/** Renders the content of a modal. `close` closes the modal. */
export type RenderModal = (close: () => void) => ReactNode

type OpenModal = {
  id: string
  content: RenderModal
  options: ModalOptions
  isLeaving: boolean
  onHidden: () => void
}

const DEFAULT_TIMING = 250

const useModals = create<OpenModal[]>(() => [])
let modalCount = 0

/** Shows content in front of all classic screens. `hidden` resolves after the modal has disappeared. */
export function showModal(content: RenderModal, options: ModalOptions = {}) {
  const id = `modal-${++modalCount}`
  const hidden = new Promise<void>((resolve) => {
    useModals.setState((modals) => [...modals, { id, content, options, isLeaving: false, onHidden: resolve }], true)
  })
  return { id, hidden }
}

export function hideModal(id: string) {
  const modal = useModals.getState().find((other) => other.id === id)
  if (!modal || modal.isLeaving) return
  useModals.setState((modals) => modals.map((other) => (other === modal ? { ...modal, isLeaving: true } : other)), true)
  setTimeout(() => {
    useModals.setState((modals) => modals.filter((other) => other.id !== id), true)
    modal.onHidden()
  }, modal.options.animationOutTiming ?? DEFAULT_TIMING)
}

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
  const hasModal = useModals((modals) => modals.some(({ isLeaving }) => !isLeaving))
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
  const { id, content, options, isLeaving } = modal
  const { animationInTiming = DEFAULT_TIMING, animationOutTiming = DEFAULT_TIMING } = options
  const close = () => hideModal(id)
  function handleBackdropPress() {
    options.onBackdropPress?.()
    close()
  }
  useBackButton(true, handleBackdropPress)
  useEscapeKey(isUppermost, handleBackdropPress)
  useScreenChange(true, close) // a link can open another screen
  return (
    <AutoFocusView
      role="dialog"
      aria-modal
      aria-hidden={isLeaving}
      aria-label={options.label}
      onAccessibilityEscape={handleBackdropPress} // VoiceOver's gesture to close something
      style={styles.place}
    >
      <DeferredTouchView style={styles.place}>
        {!isLeaving && (
          <>
            <Animated.View
              entering={FadeIn.duration(animationInTiming)}
              exiting={FadeOut.duration(animationOutTiming)}
              style={[StyleSheet.absoluteFill, { backgroundColor: options.backdropColor }]}
            >
              <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={handleBackdropPress} />
            </Animated.View>
            <Animated.View
              entering={SlideInDown.duration(animationInTiming)}
              exiting={SlideOutDown.duration(animationOutTiming)}
              pointerEvents="box-none"
              style={styles.layer}
            >
              <View style={[styles.box, options.style]}>{content(close)}</View>
            </Animated.View>
          </>
        )}
      </DeferredTouchView>
    </AutoFocusView>
  )
}

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  layer: { flex: 1 },
  box: { flex: 1, pointerEvents: 'box-none' },
})
