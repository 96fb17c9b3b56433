/*
 * Tells the learner that the connection is being made. `NoticePill` gets the translated text as a
 * property, and the same text is drawn inside it.
 */
import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../controls/colors'
import { StyledText } from '../controls/StyledText'
import { applyAlphaToColor } from '../controls/shades'
import { NoticePill } from './NoticePill'

export function ConnectingToast() {
  const { t } = useLocalization()
  const text = t('speak.connection.connecting')
  return (
    <NoticePill text={text} color={applyAlphaToColor(classicColors.grey, 0.15)}>
      <StyledText type="small" color="dark-grey">
        {text}
      </StyledText>
    </NoticePill>
  )
}
