import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { StyleSheet } from 'react-native'
import { useAuth } from '@/core/account/useAuth'
import { useLocalization } from '@/core/texts/useLocalization'
import { CloseButton } from '../controls/CloseButton'
import { PageTitle } from '../controls/PageTitle'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { SocialAuthButtons } from './SocialAuthButtons'

export type SignInSheetHandle = { present: () => void; closeAndContinue: () => void }

type SignInSheetProps = {
  ref: Ref<SignInSheetHandle>
  /** Called after the sheet has closed, if the learner has signed in but has no account yet. */
  onContinue: () => void
}

/** Signs in learners who already have an account. While the sheet is open, no new account is created. */
export function SignInSheet({ ref, onContinue }: SignInSheetProps) {
  const { t } = useLocalization()
  const sheet = useRef<SheetHandle>(null)
  const shouldContinue = useRef(false)
  useImperativeHandle(ref, () => ({
    present() {
      useAuth.setState({ authFlow: 'sign_in' })
      sheet.current?.present()
    },
    closeAndContinue() {
      shouldContinue.current = true
      sheet.current?.dismiss()
    },
  }))
  // After a sign-in this component unmounts while the sheet is open, so `handleDismiss` is not called.
  useEffect(() => endSignIn, [])
  function handleDismiss() {
    endSignIn()
    if (!shouldContinue.current) return
    shouldContinue.current = false
    onContinue()
  }
  return (
    <Sheet ref={sheet} label={t('onboarding.auth.signIn')} onDismiss={handleDismiss} style={styles.content}>
      <PageTitle right={<CloseButton onPress={() => sheet.current?.dismiss()} />}>
        {t('onboarding.auth.signIn')}
      </PageTitle>
      <SocialAuthButtons />
    </Sheet>
  )
}

const endSignIn = () => useAuth.setState({ authFlow: 'default' })

const styles = StyleSheet.create({ content: { gap: 24, paddingHorizontal: 20 } })
