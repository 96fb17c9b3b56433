import { type Ref, useImperativeHandle, useRef } from 'react'
import { StyleSheet } from 'react-native'
import { showAccount } from '@/core/account/loadAccount'
import { signOutWithoutRedirect } from '@/core/account/session'
import { type GoogleCredential, signInWithGoogle } from '@/core/account/signInWithGoogle'
import { useLocalization } from '@/core/texts/useLocalization'
import { CloseButton } from '../controls/CloseButton'
import { PageTitle } from '../controls/PageTitle'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { SocialAuthButtons } from './SocialAuthButtons'

export type SignInSheetHandle = { present: () => void }

type SignInSheetProps = {
  ref: Ref<SignInSheetHandle>
  /** Called after the sheet has closed, if the learner has signed in but has no account yet. */
  onContinue: () => void
}

/** Signs in learners who already have an account. */
export function SignInSheet({ ref, onContinue }: SignInSheetProps) {
  const { t } = useLocalization()
  const sheet = useRef<SheetHandle>(null)
  const shouldContinue = useRef(false)
  useImperativeHandle(ref, () => ({
    present() {
      shouldContinue.current = false // an earlier sign-in may have ended after the learner had closed the sheet
      sheet.current?.present()
    },
  }))

  async function openAccount(credential: GoogleCredential) {
    const user = await signInWithGoogle(credential)
    if (user) return showAccount(user)
    signOutWithoutRedirect() // the learner signs in again after the questions
    shouldContinue.current = true
    sheet.current?.dismiss()
  }
  function handleDismiss() {
    if (!shouldContinue.current) return
    shouldContinue.current = false
    onContinue()
  }
  return (
    <Sheet ref={sheet} label={t('onboarding.auth.signIn')} onDismiss={handleDismiss} style={styles.content}>
      <PageTitle right={<CloseButton onPress={() => sheet.current?.dismiss()} />}>
        {t('onboarding.auth.signIn')}
      </PageTitle>
      <SocialAuthButtons onChosen={openAccount} />
    </Sheet>
  )
}

const styles = StyleSheet.create({ content: { gap: 24, paddingHorizontal: 20 } })
