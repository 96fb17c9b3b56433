import type { RefObject } from 'react'
import { StyleSheet } from 'react-native'
import { showAccount } from '@/core/account/loadAccount'
import { type GoogleCredential, signInWithGoogle } from '@/core/account/signInWithGoogle'
import { endSession } from '@/core/backend'
import { useLocalization } from '@/core/texts/useLocalization'
import { CloseButton } from '../controls/CloseButton'
import { PageTitle } from '../controls/PageTitle'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { SocialAuthButtons } from './SocialAuthButtons'

type SignInSheetProps = {
  ref: RefObject<SheetHandle | null>
  /** Called after the sheet has closed, if the learner has signed in but has no account yet. */
  onContinue: () => void
}

/** Signs in learners who already have an account. */
export function SignInSheet({ ref, onContinue }: SignInSheetProps) {
  const { t } = useLocalization()

  async function openAccount(credential: GoogleCredential) {
    const user = await signInWithGoogle(credential)
    if (user) return showAccount(user)
    await endSession() // the learner signs in again after the questions
    await ref.current?.dismiss()
    onContinue()
  }
  return (
    <Sheet ref={ref} label={t('onboarding.auth.signIn')} style={styles.content}>
      <PageTitle right={<CloseButton onPress={() => ref.current?.dismiss()} />}>
        {t('onboarding.auth.signIn')}
      </PageTitle>
      <SocialAuthButtons onChosen={openAccount} />
    </Sheet>
  )
}

const styles = StyleSheet.create({ content: { gap: 24, paddingHorizontal: 20 } })
