/*
 * Shows rows in their selected, unselected and disabled states and lets taps change the selection.
 * The two sections keep separate state: the words allow several selections at a time, held in an
 * array, while the languages allow one, held as a string. A tap updates that state, and the next
 * render derives each row's `selected` from it.
 */
import { useState } from 'react'
import { toggled } from '@/core/toggled'
import { FlagIndicator } from '@/design/icons/FlagIndicator'
import { LanguageListItem } from '@/design/layout/LanguageListItem'
import { SelectableSurface } from '@/design/press/SelectableSurface'
import { AppText } from '@/design/text/AppText'
import { layoutStyles } from '@/design/tokens'
import { Section } from './Section'

const WORDS = ['el pan', 'la manzana', 'los huevos']
/**
 * Has to match an entry of `WORDS` exactly, because rows are compared with it by value. Otherwise
 * no row would be shown as disabled.
 */
const DISABLED_WORD = 'los huevos'
/**
 * Drawn on a 3 × 3 square: red fills it, then a yellow band from 0.75 to 2.25 covers the middle
 * half. The order matters, since later SVG paths paint over earlier ones.
 */
const SPANISH_FLAG =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 3 3"><path fill="#c60b1e" d="M0 0h3v3H0z"/><path fill="#ffc400" d="M0 .75h3v1.5H0z"/></svg>'

/** Samples of list rows for the design gallery. */
export function Lists() {
  const [language, setLanguage] = useState('Spanish')
  // An array, so that the selection can hold several words. It starts with one word, which shows a
  // selected row before any tap.
  const [selectedWords, setSelectedWords] = useState(['el pan'])
  return (
    <>
      <Section title="Selectable rows">
        {WORDS.map((word) => (
          <SelectableSurface
            key={word}
            selected={selectedWords.includes(word)}
            disabled={word === DISABLED_WORD}
            onPress={() => setSelectedWords(toggled(selectedWords, word))}
          >
            <AppText variant="headingS" style={layoutStyles.flex1}>
              {word}
            </AppText>
          </SelectableSurface>
        ))}
      </Section>
      <Section title="Languages">
        <LanguageListItem
          selected={language === 'Spanish'}
          level={3}
          flag={<FlagIndicator language="Spanish" iconSvg={SPANISH_FLAG} />}
          onPress={() => setLanguage('Spanish')}
        >
          Spanish
        </LanguageListItem>
        <LanguageListItem
          selected={language === 'French'}
          flag={<FlagIndicator language="French" iconSvg="" />}
          onPress={() => setLanguage('French')}
        >
          French
        </LanguageListItem>
      </Section>
    </>
  )
}
