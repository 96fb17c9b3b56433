import { Linking } from 'react-native'
import { settings } from '@/core/settings'
import { getLocalizedText, type Translate } from '@/core/texts/useLocalization'
import { showActionSheet } from '@/platform/dialogs/actionSheet'
import { showAlert } from '@/platform/dialogs/alert'

/** Opens a link. If no app can open it, shows an alert, which contains the address if it is an e-mail link. */
export async function openLink(link: string | undefined) {
  if (!link) return
  try {
    await Linking.openURL(link)
  } catch {
    const [, email] = link.split('mailto:')
    showAlert(getLocalizedText('error.link.title'), email)
  }
}

/** Lets the learner choose between the privacy policy and the terms, and opens the chosen page. */
export async function showAbout(t: Translate) {
  const { privacy, terms } = settings.links
  const pages = [
    { text: t('settings.privacyPolicy'), link: privacy },
    { text: t('settings.termsOfService'), link: terms },
  ].filter(({ link }) => link)
  const options = [...pages.map(({ text }) => text), t('common.cancel')]
  const choice = await showActionSheet({ options, cancelButtonIndex: pages.length })
  await openLink(pages[choice]?.link)
}
