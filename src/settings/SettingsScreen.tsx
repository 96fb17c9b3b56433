/*
 * Builds the main list of settings in three groups: the account, the preferences with the outside
 * links, and the ways to leave. Rows navigate to a screen below `/new/settings`, open a sheet or
 * something outside the app, or end the account's use here. A row whose flag or link is missing is
 * left out, not disabled. `SettingsPage` gets no `data`, so the rows appear at once, without a
 * skeleton.
 */
import { useRouter } from 'expo-router'
import { hasReminders } from '@/core/account/notificationPermission'
import { settings } from '@/core/settings'
import { useLocalization } from '@/core/texts/useLocalization'
import { stripBoldMarkers } from '@/core/words'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { showAlert } from '@/platform/dialogs/alert'
import { deleteAccount, signOut } from './account/leaveAccount'
import { NativeLanguageRow } from './app-language/NativeLanguageRow'
import { openLink, showAbout } from './outsideLinks'
import { SettingsRow } from './rows/SettingsRow'
import { SettingsGroup, SettingsPage } from './SettingsPage'

export function SettingsScreen() {
  const { t } = useLocalization()
  const router = useRouter()
  return (
    <SettingsPage title={t('new.settings.title')}>
      <SettingsGroup>
        <SettingsRow
          icon="person"
          label={t('new.settings.account')}
          onPress={() => router.navigate('/new/settings/account')}
        />
      </SettingsGroup>
      <SettingsGroup>
        <NativeLanguageRow />
        <SettingsRow
          icon="sliders"
          label={t('new.settings.preferences')}
          onPress={() => router.navigate('/new/settings/preferences')}
        />
        {hasReminders && (
          <SettingsRow
            icon="bell"
            label={t('new.settings.notifications')}
            onPress={() => router.navigate('/new/settings/notifications')}
          />
        )}
        <LinkRows />
      </SettingsGroup>
      <SettingsGroup>
        <LeaveRows />
      </SettingsGroup>
    </SettingsPage>
  )
}

/**
 * Each link is optional, and a row needs its own link to appear. The "about" row needs just one of
 * `privacy` and `terms`.
 */
const { links } = settings

/** Links that open outside the app. */
function LinkRows() {
  // `showAbout` runs in a press handler, where hooks can't be called, so it is handed this `t`.
  const { t } = useLocalization()
  return (
    <>
      {(links.privacy || links.terms) && (
        <SettingsRow icon="info" label={t('new.settings.about')} onPress={() => showAbout(t)} />
      )}
      {links.store && (
        <SettingsRow icon="star" label={t('new.settings.rateBrimo')} onPress={() => openLink(links.store)} />
      )}
      {links.community && (
        <SettingsRow label={t('new.settings.joinDiscord')} onPress={() => openLink(links.community)} />
      )}
      {links.supportEmail && (
        <SettingsRow
          icon="mail"
          label={t('new.settings.contactSupport')}
          onPress={() => openLink(`mailto:${links.supportEmail}`)}
        />
      )}
    </>
  )
}

/**
 * Signing out starts at the first tap, while deletion asks for confirmation. Both then leave
 * through `leaveAccount`, which returns to the home before it opens the intro.
 */
function LeaveRows() {
  const { t } = useLocalization()
  // The second tap of a double tap comes before the settings have closed.
  const signOutOnce = useOneAtATime(signOut)

  // Only the confirm button has a handler, so cancelling changes nothing. The bold markers are
  // stripped because an alert shows its message as plain text.
  function confirmDeletion() {
    showAlert(t('settings.account.delete'), stripBoldMarkers(t('settings.account.delete.message')), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('common.confirm'), style: 'destructive', onPress: deleteAccount },
    ])
  }

  return (
    <>
      <SettingsRow icon="logout" label={t('new.settings.signOut')} onPress={() => void signOutOnce()} />
      <SettingsRow tone="destructive" label={t('new.settings.deleteAccount')} onPress={confirmDeletion} />
    </>
  )
}
