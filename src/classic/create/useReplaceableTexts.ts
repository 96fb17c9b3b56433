import { useState } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import { showAlert } from '@/platform/alert'

/** The texts of a form, which a suggestion or a recent chat can replace. */
export function useReplaceableTexts<Texts extends Record<string, string>>(emptyTexts: Texts) {
  const { t } = useLocalization()
  const [texts, setTexts] = useState(emptyTexts)
  /** Whether the learner has typed since the last call of `fill`. */
  const [isEdited, setIsEdited] = useState(false)
  const hasTypedText = isEdited && Object.values(texts).some((text) => text !== '')

  return {
    texts,
    edit(change: Partial<Texts>) {
      setTexts((previous) => ({ ...previous, ...change }))
      setIsEdited(true)
    },
    fill(newTexts: Texts) {
      setTexts(newTexts)
      setIsEdited(false)
    },
    /** Calls `replace`, but asks first if the learner would lose typed text. */
    confirmReplacement(replace: () => void) {
      if (!hasTypedText) return replace()
      showAlert(t('speak.chat.replace.title'), t('speak.chat.replace.message'), [
        { text: t('common.cancel'), style: 'cancel' },
        { text: t('common.confirm'), style: 'destructive', onPress: replace },
      ])
    },
  }
}
