import { type ComponentProps, useEffect, useState } from 'react'
import { Modal, Platform, View } from 'react-native'
import { handleBackInModal } from './backHandlers'

const RETRY_MS = 250
const MAX_RETRY_MS = 1000

type SheetModalProps = Omit<ComponentProps<typeof Modal>, 'onRequestClose'> & {
  /** Called for Android's Back button, and for VoiceOver's gesture to close something: a Z drawn with two fingers. */
  onRequestClose: () => void
}

/**
 * iOS does not open a modal while another one is opening or closing, and React Native neither reports that nor tries
 * again. So this mounts a new modal, at growing intervals, until iOS has opened one, and only then renders the
 * children.
 */
function PersistentModal({ children, onRequestClose, ...props }: SheetModalProps) {
  const [{ attempt, isShown }, setState] = useState({ attempt: 1, isShown: false })
  useEffect(() => {
    if (isShown) return
    // On a busy phone, `onShow` can be later than the first intervals.
    const retry = () => setState((state) => (state.isShown ? state : { attempt: attempt + 1, isShown: false }))
    const timer = setTimeout(retry, Math.min(attempt * RETRY_MS, MAX_RETRY_MS))
    return () => clearTimeout(timer)
  }, [attempt, isShown])

  /** Ignores a modal that has already been replaced: iOS may refuse the new one while it closes the old one. */
  const markShown = () => setState((state) => (state.attempt === attempt ? { attempt, isShown: true } : state))
  return (
    <Modal {...props} key={attempt} onShow={markShown}>
      {isShown && (
        // React Native would merge this view into its parent, and lose the callback.
        <View collapsable={false} onAccessibilityEscape={onRequestClose} style={{ flex: 1 }}>
          {children}
        </View>
      )}
    </Modal>
  )
}

function AndroidModal({ onRequestClose, ...props }: SheetModalProps) {
  return <Modal {...props} onRequestClose={() => handleBackInModal(onRequestClose)} />
}

/** The platform's modal, in which a sheet slides up. */
export const SheetModal = Platform.OS === 'ios' ? PersistentModal : AndroidModal
