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

type BoldTextOptions = { centered?: boolean; type?: TextType }

/** Renders a text whose bold parts are enclosed in "{bold}" and "{/bold}". */
export function renderBoldText(text: string, { centered = false, type = 'body' }: BoldTextOptions = {}) {
  const [start, ...boldParts] = text.split('{bold}')
  return (
    <StyledText type={type} style={centered && { textAlign: 'center' }}>
      {start}
      {boldParts.map((part, index) => {
        const [bold, ...rest] = part.split('{/bold}')
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text never change their order
          <Fragment key={index}>
            <StyledText type={BOLD_TYPES[type] ?? 'bold'}>{bold}</StyledText>
            {rest.join('')}
          </Fragment>
        )
      })}
    </StyledText>
  )
}
