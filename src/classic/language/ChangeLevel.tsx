/*
 * Changes the level of the active language after a confirmation. The selected level travels
 * through the modal to `changeLevel`, which saves it, reloads the languages and then goes back.
 * Meanwhile, `newLevel` disables the page and stands in for the level in the store.
 */
import { useRef, useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { updateUserActiveLanguageLevel } from '@/core/api/user'
import type { Level } from '@/core/constants'
import { captureError } from '@/core/report'
import { showError } from '@/core/stores/showError'
import { useUserActiveLanguage, useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { ActionModal, type ActionModalHandle } from '../controls/ActionModal'
import { renderBoldText } from '../controls/boldText'
import { useBackOrHome } from '../controls/useBackOrHome'
import { LevelOptions } from '../questionnaire/selectors'
import { ChoicePage } from './ChoicePage'

export function ChangeLevel() {
  const { t } = useLocalization()
  const goBack = useBackOrHome()
  const { user } = useAuth()
  const activeLanguage = useUserActiveLanguage()
  const confirmation = useRef<ActionModalHandle<Level>>(null)
  /** The confirmed level, until the app shows it. */
  const [newLevel, setNewLevel] = useState<Level>()

  async function changeLevel(level: Level) {
    // The level is saved per learner and language, so both must be known.
    if (!user || !activeLanguage) return
    setNewLevel(level)
    try {
      await updateUserActiveLanguageLevel(level, user.id, activeLanguage.language)
      // Awaited before `newLevel` is cleared; in the other order, the mark would briefly jump back
      // to the old level.
      await useUserLanguagesStore.getState().fetchUserLanguages(user.id)
    } catch (error) {
      captureError('[level] Failed to update language level', error)
      showError('error.network.connection')
    }
    // This and the next step also run after an error, so the screen closes in either case.
    setNewLevel(undefined)
    goBack()
  }

  // Selecting the current level opens no modal. With level 2 in the store and 3 being saved, level
  // 3 is marked.
  return (
    <ChoicePage title={t('settings.level')} disabled={!!newLevel}>
      <LevelOptions
        selectedLevel={newLevel ?? activeLanguage?.level}
        onSelect={(level) =>
          level !== activeLanguage?.level && confirmation.current?.present({ actionFunctionProps: level })
        }
      />
      <ActionModal<Level>
        ref={confirmation}
        cancel
        title={`🎯 ${t('settings.level.change.title')}`}
        actionText={t('common.confirm')}
        actionFunction={(level) => void changeLevel(level)}
      >
        {(level) => renderBoldText(t('settings.level.change.message', { level }), { centered: true })}
      </ActionModal>
    </ChoicePage>
  )
}
