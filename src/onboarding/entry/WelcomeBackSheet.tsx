/*
 * Wraps the account buttons in a bottom sheet with a title and a close button. The sheet keeps no
 * state of its own: the caller presents it through `ref` and supplies the sign-in handler and its
 * progress.
 */
import type { RefObject } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { AccountAuthButtons, type AccountAuthButtonsProps } from '@/handoff/AccountAuthButtons'

/**
 * The caller and the close button share this one handle, so either can dismiss the sheet.
 */
type Props = AccountAuthButtonsProps & { ref: RefObject<BottomSheetHandle | null> }

/** The sheet in which returning learners sign in. */
export function WelcomeBackSheet({ ref, submitting, onSignIn }: Props) {
  const { t } = useLocalization()
  return (
    <BottomSheet
      ref={ref}
      header={
        <BottomSheetHeader
          title={t('new.onboarding.welcomeBack.title')}
          body={t('new.onboarding.welcomeBack.body')}
          onClose={() => void ref.current?.dismiss()}
        />
      }
    >
      <AccountAuthButtons submitting={submitting} onSignIn={onSignIn} />
    </BottomSheet>
  )
}
