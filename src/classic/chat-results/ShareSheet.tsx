/*
 * Shows a sheet with two buttons. The transcript is exported directly from here, while sharing the
 * picture is left to the parent through `onShareCard`. The parent also opens the sheet, through
 * `ref`.
 */
import type { Ref } from 'react'
import { StyleSheet } from 'react-native'
import { exportTranscript } from '@/conversations/history/exportTranscript'
import type { ConversationEntry } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { Pill } from '../controls/Pill'
import { Sheet, type SheetHandle } from '../controls/Sheet'

type ShareSheetProps = { ref: Ref<SheetHandle>; transcript: ConversationEntry[]; onShareCard: () => void }

/** Offers to share the transcript or a picture of the results. Stays open, so that the learner can share both. */
export function ShareSheet({ ref, transcript, onShareCard }: ShareSheetProps) {
  const { t } = useLocalization()
  // Without `as const`, `type` would widen to `string` and no longer be the literal `'bold'` when
  // the props are spread into `Pill`.
  const pillProps = {
    type: 'bold',
    color: classicColors.white,
    textColor: classicColors.black,
    style: styles.button,
  } as const
  // Each entry is reduced to its role and text. An entry without text is passed on with an empty
  // string instead of being dropped, so the order and number of turns stay the same.
  return (
    <Sheet ref={ref} label={t('speak.share.card')} style={styles.content}>
      <Pill
        {...pillProps}
        icon={<Ionicons name="document-text-outline" size={22} />}
        onPress={() =>
          void exportTranscript(transcript.map((entry) => ({ role: entry.role, transcript: entry.transcript ?? '' })))
        }
      >
        {t('speak.transcript.export')}
      </Pill>
      <Pill {...pillProps} icon={<Ionicons name="share-outline" size={22} />} onPress={onShareCard}>
        {t('speak.share.card')}
      </Pill>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 20 },
  button: { borderWidth: 2, borderColor: classicColors['light-grey-3'] },
})
