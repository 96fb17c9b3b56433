import { createHash } from 'node:crypto'
import { globSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { basename } from 'node:path'

const SCRIPT_FOLDER = '/_expo/static/js/web'

/** Matches the list of the scripts that an `import()` loads. The first one contains the screen itself. */
const SCRIPT_LIST = /\["\/_expo[^\]]+\]/g

/** Matches the list of scripts of a screen that can be the first one after a start. */
const FIRST_SCREEN =
  /^\["[^"]+\/(HomeScreen|LanguageSelectionScreen|Onboarding(HandoffOverlay|IntroScreen|Screen)|ClassicFrame)-/

/**
 * Joins small scripts of the exported app, and shortens the names of all scripts. Expo puts the code that several
 * screens share into about 200 scripts. Those that the same first screens need become one, which is a fifth smaller
 * when compressed. The entry script contains about 1,500 names, so short ones save another 18 kB.
 */
export function joinScripts(folder: string) {
  const scripts = new Map(
    globSync(`${folder}${SCRIPT_FOLDER}/*.js`).map((file) => [basename(file), readFileSync(file, 'utf8')]),
  )
  const lists = [...scripts.values()].flatMap((code) => code.match(SCRIPT_LIST) ?? [])
  const firstLists = lists.filter((list) => FIRST_SCREEN.test(list))
  const groups = Map.groupBy(scripts.keys(), (name) => firstLists.filter((list) => list.includes(name)).join() || name)

  const newNames = new Map<string, string>()
  for (const group of groups.values()) {
    // Browsers keep scripts forever, so changed content needs a new name. The old names contain a hash of the content,
    // but a script that loads others also contains their new names, which depend on all groups.
    const loadsOthers = group.some((name) => scripts.get(name)?.includes(SCRIPT_FOLDER))
    const hash = createHash('sha1').update(`${group} ${loadsOthers && [...groups.values()]}`)
    const newName = `${hash.digest('hex').slice(0, 8)}.js`
    for (const name of group) newNames.set(name, newName)
  }

  const rename = (text: string) =>
    text
      .replace(/[\w.-]+\.js/g, (name) => newNames.get(name) ?? name)
      .replace(SCRIPT_LIST, (list) => JSON.stringify([...new Set(JSON.parse(list))])) // names each joined script once
  for (const name of scripts.keys()) rmSync(`${folder}${SCRIPT_FOLDER}/${name}`)
  for (const group of groups.values()) {
    const code = group.map((name) => scripts.get(name)).join('\n')
    writeFileSync(`${folder}${SCRIPT_FOLDER}/${newNames.get(group[0]!)}`, rename(code))
  }
  const page = `${folder}/index.html`
  writeFileSync(page, rename(readFileSync(page, 'utf8')))
}
