/*
 * Tests how texts are loaded and looked up, and which language wins, against a simulated backend.
 * Each test starts with a cleared cache and no tables, so it has to set up the languages it needs.
 */
import { clearLocalizationCache, getLocalizedText, loadLocalization, loadTranslations } from './localization'

/** The text tables of the backend, by language. One that is missing has no row. */
let tables: Record<string, unknown>

beforeEach(async () => {
  await clearLocalizationCache()
  tables = {}
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  globalThis.fetch = jest.fn(async (address: unknown) => {
    const url = new URL(String(address), 'http://brimo')
    // Requests for anything but texts get an empty result, in an object for topics and as a bare
    // list otherwise.
    if (!url.pathname.endsWith('/app_localizations'))
      return Response.json(url.pathname.endsWith('/topics') ? { topics: [] } : [])
    const translations = await tables[url.searchParams.get('language')?.replace('eq.', '') ?? '']
    // The row comes as a single object here, and a missing one is an error with status 406 instead
    // of an empty list.
    return translations ? Response.json({ translations }) : Response.json({ message: 'No row' }, { status: 406 })
  })
})

it('shows the loaded text, else the English one, else the key', async () => {
  tables.Spanish = {
    'common.add': 'Añadir',
    'common.back': '',
    'settings.level.displayWithName': 'Nivel {level}: {name} {name}',
  }
  await loadTranslations('Spanish')
  expect(getLocalizedText('common.add')).toBe('Añadir')
  expect(getLocalizedText('common.cancel')).toBe('Cancel')
  expect(getLocalizedText('common.back')).toBe('common.back')
  expect(getLocalizedText('languages.Klingon')).toBe('languages.Klingon')
  // "$&" means something to `replace`; only the first place of a name is filled.
  expect(getLocalizedText('settings.level.displayWithName', { level: 2, name: '$& more' })).toBe(
    'Nivel 2: $& more {name}',
  )
})

it('speaks English when the learner’s texts are missing', async () => {
  tables.Spanish = { 'common.add': 'Añadir' }
  await loadTranslations('Spanish')
  // With Spanish loaded before, this tells a switch to English from merely keeping the previous
  // texts.
  expect((await loadLocalization('French')).nativeLanguage).toBe('English')
  expect(getLocalizedText('common.add')).toBe('Add')
})

it('keeps the language that was asked for last, whichever comes first', async () => {
  const late = Promise.withResolvers()
  tables = { Spanish: late.promise, French: { 'common.add': 'Ajouter' } }
  const spanish = loadLocalization('Spanish')
  await loadLocalization('French')
  // Spanish was requested first but is answered last, when French is already in use.
  late.resolve({ 'common.add': 'Añadir' })
  await spanish
  expect(getLocalizedText('common.add')).toBe('Ajouter')
})
