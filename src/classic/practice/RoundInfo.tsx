/*
 * Shows the current round as a small button and opens a sheet with an explanation when it is
 * pressed. The rounds come from the parent, while the number of words is read from the store, and
 * all three values are filled into the sheet's text.
 */
import { useRef } from 'react'
import { StyleSheet } from 'react-native'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { renderBoldText } from '../controls/boldText'
import { scaledFontSize } from '../controls/fonts'
import { BullseyeIcon } from '../controls/icons/BullseyeIcon'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { StyledText } from '../controls/StyledText'

/** The number of the current round. A tap explains what rounds are. */
export function RoundInfo({ totalRounds, currentRound }: { totalRounds: number; currentRound: number }) {
  const { t } = useLocalization()
  // Selects the length and not the list, so a change that leaves the number of words the same
  // causes no render here.
  const totalVocab = useUserVocabStore(({ practiceVocab }) => practiceVocab.length)
  // The sheet is opened through this handle, so no state for its visibility is kept here.
  const sheet = useRef<SheetHandle>(null)
  return (
    <>
      <PressableFeedback
        aria-label={t('accessibility.round', { round: currentRound })}
        hitSlop={12}
        onPress={() => sheet.current?.present()}
        style={styles.round}
      >
        <BullseyeIcon size={scaledFontSize(18)} />
        <StyledText type="bold">{currentRound}</StyledText>
      </PressableFeedback>
      <Sheet ref={sheet} label={t('accessibility.help')} style={styles.sheet}>
        {renderBoldText(t('vocab.practice.roundInfo', { totalVocab, totalRounds, currentRound }), { centered: true })}
      </Sheet>
    </>
  )
}

const styles = StyleSheet.create({
  round: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  sheet: { paddingHorizontal: 24, paddingTop: 8 },
})
