import { StyleSheet, View } from 'react-native'
import { AppText } from '@/design/AppText'
import { Icon } from '@/design/Icon'
import { colors, primitive, radius, spacing } from '@/design/tokens'
import { CardFace, CardNote } from './CardFace'

const LOOKS = {
  check: { tile: colors.surfaces.user, title: primitive.brand.blue, note: colors.content.accent },
  close: { tile: colors.surfaces.error, title: colors.content.pink, note: colors.content.pink },
}

type Props = { icon: keyof typeof LOOKS; title: string; note: string }

/** Covers a card while it is being swiped away, and shows how the learner rates it. */
export function ResultFace({ icon, title, note }: Props) {
  const look = LOOKS[icon]
  return (
    <View style={styles.face}>
      <CardFace note={<CardNote color={look.note}>{note}</CardNote>}>
        <View style={[styles.tile, { backgroundColor: look.tile }]}>
          <Icon name={icon} size={24} color={look.note} />
        </View>
        <AppText variant="headingXl" style={[styles.title, { color: look.title }]}>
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
