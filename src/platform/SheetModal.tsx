import { type ComponentProps, useEffect, useState } from 'react'
import { Modal, Platform } from 'react-native'

const RETRY_MS = 250

/**
 * iOS does not open a modal while another one is opening or closing, and React Native neither reports that nor tries
 * again. So this mounts a new modal every `RETRY_MS` until iOS has opened one, and only then renders the children.
 */
function PersistentModal({ children, ...props }: ComponentProps<typeof Modal>) {
  const [attempt, setAttempt] = useState(0)
  const [isShown, setIsShown] = useState(false)
  useEffect(() => {
    if (isShown) return
    const timer = setInterval(() => setAttempt((count) => count + 1), RETRY_MS)
    return () => clearInterval(timer)
  }, [isShown])
  return (
    <Modal {...props} key={attempt} onShow={() => setIsShown(true)}>
      {isShown && children}
    </Modal>
  )
}

/** The platform's modal, in which a sheet slides up. */
export const SheetModal = Platform.OS === 'ios' ? PersistentModal : Modal
