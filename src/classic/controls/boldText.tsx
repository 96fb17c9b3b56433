import { Fragment } from 'react'
import type { TextType } from './fonts'
import { StyledText } from './StyledText'

const BOLD_TYPES: Partial<Record<TextType, TextType>> = {
  body: 'bold',
  small: 'smallBold',
  label: 'labelBold',
  caption: 'captionBold',
  title: 'titleBold',
  big: 'bigMedium',
}

/** Draws a text of the text table whose bold runs stand between "{bold}" and "{/bold}". */
export function renderBoldText(text: string, centered = false, type: TextType = 'body') {
  const [start, ...runs] = text.split('{bold}')
  return (
    <StyledText type={type} style={centered && { textAlign: 'center' }}>
      {start}
      {runs.map((run, index) => {
        const [bold, ...rest] = run.split('{/bold}')
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the runs of a text never change places
          <Fragment key={index}>
            <StyledText type={BOLD_TYPES[type] ?? 'bold'}>{bold}</StyledText>
            {rest.join('')}
          </Fragment>
        )
      })}
    </StyledText>
  )
}
