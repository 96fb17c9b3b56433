/*
 * Tests `loadLocalization` together with the text lookup and a rendered component, against a
 * simulated backend. The tests depend on their order: `tables`, `languages` and the app's current
 * language carry over from one to the next, so the third one starts with the French texts that the
 * second one loaded.
 */
import { act, render, screen, waitFor } from '@testing-library/react'
import { loadLocalization } from './loadLocalization'
import { getLocalizedText, useLocalization } from './useLocalization'

/** The text tables of the backend by language. A language without a table has no row. */
let tables: Record<string, unknown> = {}
let languages: unknown = []

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  globalThis.fetch = jest.fn(async (address: unknown) => {
    const url = new URL(String(address), 'http://brimo')
    // The list of languages is empty until the last test changes it. An empty list doesn't count
    // as loaded, so later loads request it again, and the last test can still make that request
    // fail.
    if (!url.pathname.endsWith('/app_localizations')) return Response.json(languages)
    // A table may be a promise, which lets a test hold back its response.
    const translations = await tables[url.searchParams.get('language')?.replace('eq.', '') ?? '']
    return Response.json(translations ? [{ translations }] : [])
  })
})

it('shows the loaded text, else the English one, else the key', async () => {
  tables.Spanish = {
    'common.add': 'Añadir',
    'common.back': '',
    'settings.level.displayWithName': 'Nivel {level}: {name} {name}',
  }
  await loadLocalization('Spanish')
  expect(getLocalizedText('common.add')).toBe('Añadir')
  expect(getLocalizedText('common.cancel')).toBe('Cancel')
  expect(getLocalizedText('common.back')).toBe('common.back')
  expect(getLocalizedText('languages.Klingon')).toBe('languages.Klingon')
  // `replace` must not interpret "$&", and fills only the first placeholder of a name.
  expect(getLocalizedText('settings.level.displayWithName', { level: 2, name: '$& more' })).toBe(
    'Nivel 2: $& more {name}',
  )
})

it('renders visible texts in the language that was requested last', async () => {
  const late = Promise.withResolvers()
  tables = { Italian: late.promise, French: { 'common.add': 'Ajouter' } }
  render(<AddButton />)
  const italian = loadLocalization('Italian')
  await act(() => loadLocalization('French'))
  expect(screen.getByText('Ajouter')).toBeDefined()
  late.resolve({ 'common.add': 'Aggiungi' })
  await act(() => italian)
  expect(screen.getByText('Ajouter')).toBeDefined()
})

it('keeps the old texts until the new ones can be loaded', async () => {
  // A string is not a valid table, so this load fails without throwing, and French stays.
  tables.German = 'nonsense'
  await loadLocalization('German')
  expect(getLocalizedText('common.add')).toBe('Ajouter')
  tables.German = { 'common.add': 'Hinzufügen' }
  // Nothing calls `loadLocalization` again here, so this passes only if the failed load is
  // repeated on its own.
  await waitFor(() => expect(getLocalizedText('common.add')).toBe('Hinzufügen'))
})

it('reports languages that cannot be loaded under a text of their own', async () => {
  languages = 'nonsense'
  await loadLocalization('Greek')
  const report = '[language] Failed to load language configs from database'
  expect(console.error).toHaveBeenCalledWith(report, expect.anything())
})

function AddButton() {
  const { t } = useLocalization()
  return <button type="button">{t('common.add')}</button>
}
