/*
 * Builds the main settings menu: rows that open the other settings screens, rows that lead out of
 * the app, and the two ways to leave the account. Rows that depend on a configured link or on
 * reminder support are left out where these are missing. Signing out starts with the press, while
 * deletion first asks in a modal. Both receive the same callback for closing the settings.
 */
import { useRouter } from 'expo-router'
import { type ReactNode, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { deleteAccount, signOut } from '@/core/account/leaving'
import { hasReminders } from '@/core/account/notificationPermission'
import { settings } from '@/core/settings'
import { withLoadingOverlay } from '@/core/stores/useModalLoadingStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { openLink, showAbout } from '@/settings/outsideLinks'
import { ActionModal, type ActionModalHandle } from '../controls/ActionModal'
import { renderBoldText } from '../controls/boldText'
import { type ClassicColor, classicColors } from '../controls/colors'
import { type IoniconName, Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'
import { SettingsGroup, SettingsPage } from './SettingsPage'

/**
 * Decides which outside rows exist, because a row is rendered only if its link is set. The "about"
 * row needs just one of the privacy and terms links.
 */
const { links } = settings

export function SettingsIndex() {
  // `nativeLanguage` is the language's name as a key, so the row passes it through
  // `getLocalizedLanguageName` before showing it.
  const { t, nativeLanguage, getLocalizedLanguageName } = useLocalization()
  const router = useRouter()
  // Opened from two places: by the delete row, and by `confirmDeletion` after a failed attempt.
  const deletionSheet = useRef<ActionModalHandle>(null)
  // Handed to `signOut` and `deleteAccount` as a callback, so this screen does not navigate on its
  // own before they have started. It goes back to the existing tabs instead of opening them on top
  // of the settings.
  const closeSettings = () => router.dismissTo('/(authenticated)/(tabs)')
  // On a slow server, this takes some seconds. Without the overlay, the learner could start a talk on the home.
  const leave = useOneAtATime(() => withLoadingOverlay(() => signOut(closeSettings)))

  // Runs after the learner has confirmed. A falsy result opens the same modal again, so they can
  // retry or cancel. After a success nothing is left to do here, since the callback takes care of
  // the navigation.
  async function confirmDeletion() {
    if (!(await deleteAccount(closeSettings))) deletionSheet.current?.present()
  }

  // The groups order the rows by consequence: the account, then settings and links, then the
  // actions that end the session. The handlers discard their promises with `void`, because a press
  // handler has no use for the result.
  return (
    <SettingsPage title={t('settings')}>
      <SettingsGroup>
        <SettingsButton
          icon="person-circle"
          text={t('settings.account')}
          onPress={() => router.navigate('/settings/account')}
        />
      </SettingsGroup>
      <SettingsGroup>
        <SettingsButton
          icon="options"
          text={t('settings.preferences')}
          onPress={() => router.navigate('/settings/preferences')}
        />
        {hasReminders && (
          <SettingsButton
            icon="notifications"
            text={t('settings.notifications')}
            onPress={() => router.navigate('/settings/notifications')}
          />
        )}
        <SettingsButton
          icon="language"
          text={t('settings.nativeLanguage')}
          subText={getLocalizedLanguageName(nativeLanguage)}
          onPress={() => router.navigate('/settings/native_language')}
        />
        {(links.privacy || links.terms) && (
          <SettingsButton icon="information-circle" text={t('settings.about')} onPress={() => void showAbout(t)} />
        )}
        {links.store && (
          <SettingsButton icon="star" text={`${t('settings.rateUs')} ❤️`} onPress={() => openLink(links.store)} />
        )}
        {links.community && (
          <SettingsButton icon="logo-discord" text={t('settings.discord')} onPress={() => openLink(links.community)} />
        )}
        {links.help && (
          <SettingsButton icon="help-circle" text={t('settings.help')} onPress={() => openLink(links.help)} />
        )}
        {links.supportEmail && (
          <SettingsButton
            icon="mail"
            text={t('settings.contactSupport')}
            onPress={() => openLink(`mailto:${links.supportEmail}`)}
          />
        )}
      </SettingsGroup>
      <SettingsGroup>
        <SettingsButton icon="log-out" text={t('settings.signOut')} onPress={() => void leave()} />
        <SettingsButton
          icon="trash-bin"
          text={t('settings.account.delete')}
          color="red"
          onPress={() => deletionSheet.current?.present()}
        />
      </SettingsGroup>
      <ActionModal
        ref={deletionSheet}
        cancel
        title={`❌ ${t('settings.account.delete')}`}
        actionText={t('common.confirm')}
        actionFunction={() => void confirmDeletion()}
      >
        {renderBoldText(t('settings.account.delete.message'), { centered: true })}
      </ActionModal>
    </SettingsPage>
  )
}

type SettingsButtonProps = {
  icon: IoniconName
  text: string
  /**
   * A current value at the end of the row, such as the name of the native language.
   */
  subText?: ReactNode
  /**
   * Colors the icon and the text but not `subText`, which stays grey. Only the delete row sets it.
   */
  color?: ClassicColor
  onPress: () => void
}

/**
 * Without a `color`, the row is black. The name is looked up in `classicColors` for the icon,
 * while `StyledText` takes the name itself.
 */
function SettingsButton({ icon, text, subText, color = 'black', onPress }: SettingsButtonProps) {
  return (
    <PressableFeedback onPress={onPress} style={styles.row}>
      <Ionicons name={icon} size={30} color={classicColors[color]} />
      <View style={styles.text}>
        <StyledText color={color}>{text}</StyledText>
      </View>
      {subText && (
        <StyledText type="small" color="dark-grey">
          {subText}
        </StyledText>
      )}
    </PressableFeedback>
  )
}

/**
 * `flex: 1` gives the text all free width, which pushes `subText` to the end of the row and wraps
 * long labels before they reach it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  text: { flex: 1 },
})
