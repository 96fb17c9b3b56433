/*
 * Puts the sample sections on one scrolling page and mounts the portals for toasts and modals next
 * to it. The sections take no props and manage their own state, so they can be reordered or
 * removed independently.
 */
import { ScrollView, StyleSheet } from 'react-native'
import { ModalPortal } from '@/classic/controls/modals'
import { ToastPortal } from '@/classic/controls/ToastPortal'
import { colors, grid, spacing, tabletStyles } from '@/design/tokens'
import { Buttons } from './Buttons'
import { Cards } from './Cards'
import { Classic } from './Classic'
import { Foundations } from './Foundations'
import { Lists } from './Lists'
import { Results } from './Results'
import { Sheets } from './Sheets'
import { Waiting } from './Waiting'

/** All controls in all their states. Try new controls here first. */
export function Gallery() {
  // The portals are siblings of the `ScrollView` and come after it: they don't scroll with the
  // page, and React Native draws later siblings on top. `ClassicSheets` sends its toast and modal
  // requests without rendering a host itself.
  return (
    <>
      <ScrollView style={styles.page} contentContainerStyle={[tabletStyles.contentColumn, styles.content]}>
        <Foundations />
        <Buttons />
        <Sheets />
        <Lists />
        <Waiting />
        <Cards />
        <Results />
        <Classic />
      </ScrollView>
      <ToastPortal />
      <ModalPortal />
    </>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background.subtle },
  content: { gap: spacing[32], padding: grid.margin },
})
