import { createHash } from 'node:crypto'
import { globSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { basename } from 'node:path'

const SCRIPT_FOLDER = '/_expo/static/js/web'

/** Matches the list of the scripts that an `import()` loads. The first one contains the screen itself. */
const SCRIPT_LIST = /\["\/_expo[^\]]+\]/g

/** The components that `import()` loads for the first screen after a start. */
const FIRST_SCREENS = [
  'HomeScreen',
  'OnboardingIntroScreen',
  'LanguageSelectionScreen',
  'OnboardingHandoffOverlay',
  'OnboardingScreen',
  'ClassicFrame',
]

/**
 * Joins small scripts of the exported app, and shortens the names of all scripts. Expo puts the code that several
 * screens share into about 200 scripts. Those that the same first screens need become one, which is a fifth smaller
 * when compressed. The entry script contains about 1,500 names, so short ones save another 18 kB.
 */
export function joinScripts(folder: string, firstScreens = FIRST_SCREENS) {
  const files = globSync(`${folder}${SCRIPT_FOLDER}/*.js`)
  const scripts = new Map(files.map((file) => [basename(file), readFileSync(file, 'utf8').replace(/\n\/\/# .*/g, '')]))
  const lists = [...scripts.values()].flatMap((code) => code.match(SCRIPT_LIST) ?? [])
  const firstLists = firstScreens.flatMap((screen) => {
    const screenLists = lists.filter((list) => list.startsWith(`["${SCRIPT_FOLDER}/${screen}-`))
    if (screenLists.length > 0) return screenLists
    throw new Error(`No script of ${screen} was found. If it has a new name, change it in bundler/joinScripts.ts.`)
  })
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
  for (const group of groups.values()) {
    const newFile = `${folder}${SCRIPT_FOLDER}/${newNames.get(group[0]!)}`
    const codes = group.map((name) => scripts.get(name)!)
    writeFileSync(newFile, rename(codes.join('\n')))
    writeFileSync(
      `${newFile}.map`,
      joinSourceMaps(
        codes,
        group.map((name) => readFileSync(`${folder}${SCRIPT_FOLDER}/${name}.map`, 'utf8')),
      ),
    )
  }
  for (const file of files) for (const old of [file, `${file}.map`]) rmSync(old)
  const page = `${folder}/index.html`
  writeFileSync(page, rename(readFileSync(page, 'utf8')))
}

/** Returns the source map of scripts that follow one another. Crash reports need it to show the original code. */
function joinSourceMaps(codes: string[], maps: string[]) {
  let line = 0
  const sections = maps.map((map, index) => {
    const section = `{"offset":{"line":${line},"column":0},"map":${map}}`
    line += codes[index]!.split('\n').length
    return section
  })
  return `{"version":3,"sections":[${sections}]}`
}
