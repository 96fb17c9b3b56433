import { Linking } from 'react-native'
import { settings } from '@/core/settings'
import { getLocalizedText, type Translate } from '@/core/texts/useLocalization'
import { showActionSheet } from '@/platform/actionSheet'
import { showAlert } from '@/platform/alert'

/** Without an app for the link, says so in an alert. The alert shows an e-mail address, to write to from elsewhere. */
export async function openLink(link: string | undefined) {
  if (!link) return
  try {
    await Linking.openURL(link)
  } catch {
    const [, email] = link.split('mailto:')
    showAlert(getLocalizedText('error.link.title'), email)
  }
}

/** Asks which of the pages about the app the learner would read. */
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
