/*
 * Renders the top of a sheet: an optional row of icons, the title with its accessory, and the body
 * paragraphs. The title takes its id from the `SheetTitleId` context, and `BottomSheet` points
 * `aria-labelledby` at that id unless it has a label of its own. So a sheet without a label needs
 * this header, or another element with that id, to have a name.
 */
import { type ReactNode, use } from 'react'
import { StyleSheet, View } from 'react-native'
import { Icon, type IconName } from '../icons/Icon'
import { useIconLabel } from '../icons/useIconLabel'
import { PressableFeedback } from '../press/PressableFeedback'
import { AppText } from '../text/AppText'
import { useTitleVariant } from '../text/useTitleVariant'
import { colors, grid, spacing, textStyles } from '../tokens'
import { SheetTitleId } from './SheetTitleId'

type BottomSheetHeaderProps = {
  title: string
  body?: string | string[]
  /** Shown right after the title, such as a speaker button. */
  titleAccessory?: ReactNode
  align?: 'left' | 'center'
  /**
   * Without this, an empty view takes the left place, so that `space-between` still puts the close
   * icon on the right.
   */
  onBack?: () => void
  onClose?: () => void
}

export function BottomSheetHeader({
  title,
  body = [],
  titleAccessory,
  align = 'left',
  onBack,
  onClose,
}: BottomSheetHeaderProps) {
  const titleVariant = useTitleVariant(title)
  // A single string becomes a list of one, and empty strings are dropped: `['a', '']` gives
  // `['a']`. Each text is also its React key, so paragraphs must differ.
  const paragraphs = [body].flat().filter(Boolean)
  return (
    <View style={styles.header}>
      {(onBack || onClose) && (
        <View style={styles.icons}>
          {onBack ? <HeaderIcon name="chevronLeft" onPress={onBack} /> : <View />}
          {onClose && <HeaderIcon name="close" onPress={onClose} />}
        </View>
      )}
      <View style={[styles.titleRow, align === 'center' && styles.centered]}>
        <AppText
          id={use(SheetTitleId)}
          role="heading"
          variant={titleVariant}
          style={[styles.title, textStyles.primary, { textAlign: align }]}
        >
          {title}
        </AppText>
        {titleAccessory}
      </View>
      {paragraphs.map((paragraph) => (
        <AppText key={paragraph} variant="bodyTextL" style={[textStyles.secondary, { textAlign: align }]}>
          {paragraph}
        </AppText>
      ))}
    </View>
  )
}

type HeaderIconProps = { name: IconName; onPress: () => void }

function HeaderIcon({ name, onPress }: HeaderIconProps) {
  const label = useIconLabel(name)
  return (
    <PressableFeedback aria-label={label} hitSlop={spacing[16]} onPress={onPress} style={styles.icon}>
      <Icon name={name} color={colors.content.primary} />
    </PressableFeedback>
  )
}

/**
 * `flexShrink` on the title lets a long title wrap instead of pushing the accessory out of the
 * row.
 */
const styles = StyleSheet.create({
  header: {
    gap: spacing[8],
    paddingTop: spacing[16],
    paddingBottom: spacing[24],
    paddingHorizontal: grid.margin,
    backgroundColor: colors.background.default,
  },
  icons: { flexDirection: 'row', justifyContent: 'space-between' },
  icon: { padding: spacing[4] },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  centered: { justifyContent: 'center' },
  title: { flexShrink: 1 },
})
