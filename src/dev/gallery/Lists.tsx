import { useState } from 'react'
import { toggled } from '@/core/toggled'
import { AppText } from '@/design/AppText'
import { FlagIndicator } from '@/design/FlagIndicator'
import { LanguageListItem } from '@/design/LanguageListItem'
import { SelectableSurface } from '@/design/SelectableSurface'
import { layoutStyles } from '@/design/tokens'
import { Section } from './Section'

const FLAG =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 3 3"><path fill="#c60b1e" d="M0 0h3v3H0z"/><path fill="#ffc400" d="M0 .75h3v1.5H0z"/></svg>'

export function Lists() {
  const [chosen, setChosen] = useState('Spanish')
  const [words, setWords] = useState(['el pan'])
  return (
    <>
      <Section title="Selectable rows">
        {['el pan', 'la manzana', 'los huevos'].map((word) => (
          <SelectableSurface
            key={word}
            selected={words.includes(word)}
            disabled={word === 'los huevos'}
            onPress={() => setWords(toggled(words, word))}
          >
            <AppText variant="headingS" style={layoutStyles.flex1}>
              {word}
            </AppText>
          </SelectableSurface>
        ))}
      </Section>
      <Section title="Languages">
        {['Spanish', 'French'].map((language) => (
          <LanguageListItem
            key={language}
            selected={language === chosen}
            level={language === 'Spanish' ? 3 : undefined}
            flag={<FlagIndicator language={language} iconSvg={language === 'Spanish' ? FLAG : ''} />}
            onPress={() => setChosen(language)}
          >
            {language}
          </LanguageListItem>
        ))}
      </Section>
    </>
  )
}
