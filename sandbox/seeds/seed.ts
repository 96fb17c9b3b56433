/*
 * Fills the tables that all learners share: languages, app texts, both libraries with their
 * Spanish versions, and the app version. The tables are written one after another, so a failure
 * leaves the later ones as they were.
 */
import { english } from '../../src/core/texts/english.ts'
import { replaceRows } from '../database/database.ts'
import { appTexts, languages } from './languages.ts'
import { lessonLibrary, lessonsInSpanish, roleplayLibrary, roleplaysInSpanish } from './libraries.ts'

/**
 * All languages get the version of the English texts, so a change to it applies to every
 * localization at once.
 */
const version = english._version

/** Rewrites the shared tables at every start, so that changed seeds appear without deleting data. */
export async function seedCatalogue() {
  await replaceRows('languages', languages)
  await replaceRows(
    'app_localizations',
    Object.entries(appTexts).map(([language, translations]) => ({ language, version, translations })),
  )
  // Each library is written before its localizations, whose rows refer to its ids.
  await replaceRows('lesson_library', lessonLibrary)
  await replaceRows('lesson_library_localizations', lessonsInSpanish)
  await replaceRows('roleplay_library', roleplayLibrary)
  await replaceRows('roleplay_library_localizations', roleplaysInSpanish)
  await replaceRows('app_version_config', [
    {
      platform: 'android',
      latest_version: '1.0.0',
      min_supported_version: '1.0.0',
      forced_update_versions: [],
      release_notes: 'The first version.',
      update_url: 'market://details?id=ai.brimo.app',
    },
  ])
}
