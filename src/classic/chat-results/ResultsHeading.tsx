/*
 * Shows the praise for a finished conversation and, below it, how long the conversation took, in a
 * grey box.
 */
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { convertSecondsToMinutesAndSeconds } from '@/core/time'
import { GreyBox } from '../controls/GreyBox'
import { StyledText } from '../controls/StyledText'

/**
 * `duration` is a number of seconds. It is turned into minutes and seconds only when drawn, so
 * callers pass the raw value from the results.
 */
export function ResultsHeading({ duration }: { duration: number }) {
  const { t } = useLocalization()
  return (
    <View style={styles.heading}>
      <StyledText role="heading" type="huge" style={styles.praise}>
        👏 {t('speak.conversation.results.niceJob')}
      </StyledText>
      <GreyBox style={styles.duration}>
        <StyledText type="bold">{convertSecondsToMinutesAndSeconds(duration)}</StyledText>
      </GreyBox>
    </View>
  )
}

const styles = StyleSheet.create({
  heading: { alignItems: 'center', gap: 16, marginVertical: 16 },
  praise: { textAlign: 'center' },
  duration: { paddingHorizontal: 20, paddingVertical: 12 },
})
