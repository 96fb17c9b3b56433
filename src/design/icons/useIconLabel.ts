/*
 * Finds the text key for an icon and translates it, so that icon buttons need not each bring a
 * label of their own.
 */
import type { TextKey } from '@/core/texts/english'
import { useLocalization } from '@/core/texts/useLocalization'
import type { IconName } from './Icon'

/**
 * Partial on purpose of the lookup: an icon without an entry yields undefined, and its button then
 * needs a label from elsewhere.
 */
const LABELS: Partial<Record<IconName, TextKey>> = {
  chevronLeft: 'common.back',
  close: 'accessibility.close',
  check: 'common.done',
  question: 'accessibility.help',
  menu: 'accessibility.menu',
  translate: 'accessibility.translate',
  textFormat: 'accessibility.romanize',
  volumeLine: 'accessibility.listen',
  volumeFill: 'accessibility.listen',
  export: 'common.share',
  plus: 'common.add',
  edit: 'common.edit',
  trash: 'common.delete',
}

/** Returns the label that screen readers read for a button with only this icon. */
export function useIconLabel(icon: IconName) {
  // Called before the lookup, so the hook runs on every render, even for an icon without a label.
  const { t } = useLocalization()
  const key = LABELS[icon]
  return key && t(key)
}
