/*
 * Crops a language's icon to a circle: the radius is half of `size`, and `overflow` cuts off the
 * corners of the square inside.
 */
import { View } from 'react-native'
import { LanguageIcon } from './LanguageIcon'

type FlagIndicatorProps = { iconSvg?: string | null; language: string; size?: number }

export function FlagIndicator({ iconSvg, language, size = 48 }: FlagIndicatorProps) {
  return (
    <View style={{ width: size, height: size, borderRadius: size / 2, overflow: 'hidden' }}>
      <LanguageIcon iconSvg={iconSvg} language={language} width={size} height={size} />
    </View>
  )
}
