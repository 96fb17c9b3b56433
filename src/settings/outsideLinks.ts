import { Linking } from 'react-native'
import { settings } from '@/core/settings'
import type { Translate } from '@/core/texts/useLocalization'
import { showActionSheet } from '@/platform/actionSheet'

export function openLink(link: string | undefined) {
  if (link) void Linking.openURL(link)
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
  openLink(pages[choice]?.link)
}
