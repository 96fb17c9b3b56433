import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../controls/colors'
import { StyledText } from '../controls/StyledText'
import { applyAlphaToColor } from '../controls/shades'
import { NoticePill } from './NoticePill'

export function ConnectingToast() {
  const { t } = useLocalization()
  return (
    <NoticePill color={applyAlphaToColor(classicColors.grey, 0.15)}>
      <StyledText type="small" color="dark-grey">
        {t('speak.connection.connecting')}
      </StyledText>
    </NoticePill>
  )
}
