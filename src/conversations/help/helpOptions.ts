/*
 * Ties each help option to an icon and a text key, and builds translated options for a given list
 * of keys.
 */
import type { TextKey } from '@/core/texts/english'
import type { Translate } from '@/core/texts/useLocalization'
import type { IconName } from '@/design/Icon'

/** Icons and labels of the help options. */
export const HELP_OPTION_CONFIG = {
  repeat: { icon: 'refresh', labelKey: 'new.conversation.help.repeat' },
  explain: { icon: 'book', labelKey: 'new.conversation.help.explain' },
  hint: { icon: 'bulb', labelKey: 'new.conversation.help.hint' },
} as const satisfies Record<string, { icon: IconName; labelKey: TextKey }>

/**
 * Derived from the config, so a new entry there extends this type too.
 */
export type HelpKey = keyof typeof HELP_OPTION_CONFIG
export type HelpOption = { key: HelpKey; icon: IconName; label: string; disabled?: boolean }

/**
 * The result has the order of `keys`, and `disabled` stays unset.
 */
export function buildHelpOptions(t: Translate, keys: HelpKey[]): HelpOption[] {
  return keys.map((key) => {
    const { icon, labelKey } = HELP_OPTION_CONFIG[key]
    return { key, icon, label: t(labelKey) }
  })
}
