/*
 * Keeps the learner's choice as a draft while the sheet is open and applies it after the footer
 * button has dismissed the sheet. A tap on an option changes the local `chosenMode` and nothing
 * else; the session store holds the mode that is in force. Closing the sheet in another way drops
 * the draft. An applied change is reported to analytics and written to two stores by `changeMode`.
 */
import { type RefObject, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ModeListItem } from '@/conversations/help/ModeListItem'
import { VOCAB_PRACTICE_TYPES, type VocabPracticeType } from '@/core/constants'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon } from '@/design/icons/Icon'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { colors, spacing } from '@/design/tokens'
import { analytics } from '@/platform/services/analytics'
import { requireVoiceSupport } from '@/platform/sound/voiceSupport'
import { usePracticeSessionStore } from '../usePracticeSessionStore'

const OPTIONS = [
  { mode: VOCAB_PRACTICE_TYPES.PRACTICE, label: 'new.practice.types.vocabCoach', icon: 'volumeFill' },
  { mode: VOCAB_PRACTICE_TYPES.REVIEW, label: 'new.practice.types.quickReview', icon: 'refresh' },
] as const

/** The sheet for choosing between Vocab Coach and Quick Review. Changing the mode restarts the practice. */
export function PracticeModeSheet({ ref }: { ref: RefObject<BottomSheetHandle | null> }) {
  const { t } = useLocalization()
  const currentMode = usePracticeSessionStore(({ mode }) => mode)
  // Null means that nothing has been tapped since the sheet was last dismissed, so the highlighted
  // option follows the store.
  const [chosenMode, setChosenMode] = useState<VocabPracticeType | null>(null)
  const selectedMode = chosenMode ?? currentMode

  async function applySelection() {
    // `onDismiss` clears `chosenMode` along the way, but `selectedMode` keeps the value from the
    // render in which the button was pressed, so the choice survives the wait.
    await ref.current?.dismiss()
    // Choosing the current mode again must not restart the running practice.
    if (selectedMode === currentMode) return
    // The check for voice support runs for Vocab Coach alone, as `||` stops at Quick Review. If it
    // fails, the old mode stays in force.
    if (selectedMode === VOCAB_PRACTICE_TYPES.REVIEW || requireVoiceSupport()) changeMode(selectedMode)
  }
  return (
    <BottomSheet
      ref={ref}
      header={
        <BottomSheetHeader
          title={t('new.practice.types.title')}
          body={t('new.practice.types.body')}
          onClose={() => void ref.current?.dismiss()}
        />
      }
      footer={<BottomSheetFooter buttonLabel={t('new.conversation.keepGoing')} onPress={applySelection} />}
      onDismiss={() => setChosenMode(null)}
    >
      <View style={styles.options}>
        {OPTIONS.map(({ mode, label, icon }) => (
          <ModeListItem
            key={mode}
            selected={mode === selectedMode}
            icon={<Icon name={icon} size={20} color={colors.content.primary} />}
            onPress={() => setChosenMode(mode)}
          >
            {t(label)}
          </ModeListItem>
        ))}
      </View>
    </BottomSheet>
  )
}

function changeMode(mode: VocabPracticeType) {
  analytics.capture('vocab_practice_mode_selected', { mode, source: 'new_practice_type_sheet' })
  useUserVocabStore.getState().applySmartPracticeMode(mode)
  usePracticeSessionStore.getState().setMode(mode)
}

const styles = StyleSheet.create({ options: { gap: spacing[8] } })
