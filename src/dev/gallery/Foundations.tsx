/*
 * Shows the basic design values: icons, text styles, colours and gradients. The samples are
 * generated from the token objects themselves, so an entry added there appears here without an
 * edit. Colours and gradients both go through `Swatch`, which draws a single colour as a gradient
 * between two equal ends.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { glyphs } from '@/design/icons/glyphs'
import { Icon, type IconName } from '@/design/icons/Icon'
import { AppText } from '@/design/text/AppText'
import { colors, gradients, textStyles } from '@/design/tokens'
import { type TextVariant, typeScale } from '@/design/type'
import { Note, Section } from './Section'

export function Foundations() {
  // Colours are nested by group, and names such as `default` occur in more than one group. The key
  // therefore joins both parts, for example "backgrounddefault" and "surfacesdefault". Gradients
  // form a separate array, so their plain names can't clash with those keys.
  return (
    <>
      <Section title="Icons" row>
        {(Object.keys(glyphs) as IconName[]).map((name) => (
          <View key={name} style={styles.icon}>
            <Icon name={name} />
            <Note>{name}</Note>
          </View>
        ))}
      </Section>
      <Section title="Text">
        {(Object.keys(typeScale) as TextVariant[]).map((variant) => (
          <AppText key={variant} variant={variant} numberOfLines={1} style={textStyles.primary}>
            {variant}
          </AppText>
        ))}
      </Section>
      <Section title="Colours" row>
        {Object.entries(colors).flatMap(([group, tones]) =>
          Object.entries(tones).map(([name, color]) => <Swatch key={group + name} name={name} color={color} />),
        )}
        {Object.entries(gradients).map(([name, { start, end }]) => (
          <Swatch key={name} name={name} color={start} end={end} />
        ))}
      </Section>
    </>
  )
}

/**
 * `end` falls back to `color`, which gives a flat area. Only gradients pass a different end.
 */
function Swatch({ name, color, end = color }: { name: string; color: string; end?: string }) {
  return (
    <View style={styles.icon}>
      <LinearGradient colors={[color, end]} style={styles.swatch} />
      <Note>{name}</Note>
    </View>
  )
}

const styles = StyleSheet.create({
  icon: { width: 84, alignItems: 'center', gap: 6 },
  swatch: { width: 48, height: 32, borderRadius: 12, borderWidth: 1, borderColor: colors.surfaces.overlay },
})
