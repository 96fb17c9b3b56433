/*
 * Renders a topic's icon while its first request fails, then checks what is drawn and how many
 * requests go out.
 */
import { render, waitFor } from '@testing-library/react'
import { prefetchBrimoIcons } from '../../core/api/icons'
import { getTopics } from '../../core/api/topics'
import { failNext, signInLearner, startSandbox, watchRequests } from '../../core/testing/sandbox'
import { BrimoIcon } from './BrimoIcon'

startSandbox()
afterEach(() => jest.restoreAllMocks())

it('shows an icon once it has loaded, and requests it again only after an error', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  await signInLearner()
  const icon = (await getTopics('English'))[0]?.icon ?? ''
  // The fault answers one request with 404, so the next request for the same icon succeeds.
  await failNext(`/${icon}.svg`, { status: 404 })
  const requests = watchRequests()

  render(<BrimoIcon icon={icon} />)
  // The rendered icon has already asked for this one, and the list names it twice. None of this
  // may add a request.
  prefetchBrimoIcons([icon, icon])
  await waitFor(() => expect(console.warn).toHaveBeenCalledWith(`[BrimoIcon] ${icon} -> HTTP 404`))
  expect(document.querySelector('img')).toBeNull()

  prefetchBrimoIcons([icon])
  await waitFor(() => expect(document.querySelector('img')?.src).toContain('data:image/svg+xml,%3Csvg'))
  prefetchBrimoIcons([icon])
  // Two in total: the failed one and its repeat. The last prefetch finds the icon loaded and adds
  // none.
  expect(requests).toHaveLength(2)
})
