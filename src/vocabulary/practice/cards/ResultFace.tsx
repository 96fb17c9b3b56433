import { StyleSheet, View } from 'react-native'
import { Icon } from '@/design/icons/Icon'
import { AppText } from '@/design/text/AppText'
import { colors, primitive, radius, spacing } from '@/design/tokens'
import { CardFace, CardNote } from './CardFace'

const COLORS = {
  check: { tileColor: colors.surfaces.user, titleColor: primitive.brand.blue, accentColor: colors.content.accent },
  close: { tileColor: colors.surfaces.error, titleColor: colors.content.pink, accentColor: colors.content.pink },
}

/** `icon` also decides the colours: "check" for a good rating, "close" for a bad one. */
type Props = { icon: keyof typeof COLORS; title: string; note: string }

/** Covers a card while it is being swiped away, and shows how the learner rates it. */
export function ResultFace({ icon, title, note }: Props) {
  const { tileColor, titleColor, accentColor } = COLORS[icon]
  return (
    <View style={styles.face}>
      <CardFace note={<CardNote color={accentColor}>{note}</CardNote>}>
        <View style={[styles.tile, { backgroundColor: tileColor }]}>
          <Icon name={icon} size={24} color={accentColor} />
        </View>
        <AppText variant="headingXl" style={[styles.title, { color: titleColor }]}>
          {title}
        </AppText>
      </CardFace>
    </View>
  )
}

const styles = StyleSheet.create({
  face: { flex: 1, backgroundColor: colors.surfaces.default },
  tile: { width: 120, height: 120, borderRadius: radius.large, alignItems: 'center', justifyContent: 'center' },
  title: { marginTop: spacing[24], textAlign: 'center' },
})
