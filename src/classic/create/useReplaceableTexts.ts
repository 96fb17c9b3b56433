import { useState } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import { showAlert } from '@/platform/alert'

/** The texts of a form, which a suggestion or a recent chat can replace. */
export function useReplaceableTexts<Texts extends Record<string, string>>(emptyTexts: Texts) {
  const { t } = useLocalization()
  const [texts, setTexts] = useState(emptyTexts)
  /** The last texts that the learner has not typed. */
  const [filledTexts, setFilledTexts] = useState(emptyTexts)
  const isTyped = texts !== filledTexts && Object.values(texts).some((text) => text !== '')

  return {
    texts,
    type: (change: Partial<Texts>) => setTexts((before) => ({ ...before, ...change })),
    fill(newTexts: Texts) {
      setTexts(newTexts)
      setFilledTexts(newTexts)
    },
    /** Calls `replace`, but asks first if the learner would lose typed text. */
    confirmReplacement(replace: () => void) {
      if (!isTyped) return replace()
      showAlert(t('speak.chat.replace.title'), t('speak.chat.replace.message'), [
        { text: t('common.cancel'), style: 'cancel' },
        { text: t('common.confirm'), style: 'destructive', onPress: replace },
      ])
    },
  }
}
