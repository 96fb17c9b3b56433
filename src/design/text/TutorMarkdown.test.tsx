/*
 * Renders messages into a DOM and checks which links reach `Linking.openURL`, that no image
 * address gets into the markup, and that the source text appears if the parser fails to load. The
 * tests wait with `findByText`, because the component suspends until its lazy import settles.
 */
import { render } from '@testing-library/react'
import * as React from 'react'
import { Linking } from 'react-native'
import { TutorMarkdown } from './TutorMarkdown'

it('loads no images, and opens only https links', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue()
  const text = 'See ![a map](https://evil.example/map.png) [the rule](https://rules.example) or [this](tel:110)'
  const { findByText, container } = render(<TutorMarkdown style={{}}>{text}</TutorMarkdown>)

  ;(await findByText('the rule')).click()
  ;(await findByText('this')).click()
  // Compares the whole list of calls, so the `tel:` link, clicked last, must not have added an
  // entry.
  expect(open.mock.calls).toEqual([['https://rules.example']])
  expect(container.innerHTML).not.toContain('evil.example')
})

it('shows the plain text if the parser cannot be loaded', async () => {
  // Without the reset, the import below would return the module loaded at the top, with its parser
  // already resolved from the real library or still bound to it.
  jest.resetModules()
  jest.doMock('react', () => React) // React works only once per page
  jest.doMock('react-native-markdown-display', () => {
    throw new Error('offline')
  })
  const { TutorMarkdown } = await import('./TutorMarkdown')
  const text = 'The **rule**'
  await render(<TutorMarkdown style={{}}>{text}</TutorMarkdown>).findByText(text)
})
