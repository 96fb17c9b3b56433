/*
 * Checks `joinScripts` on small apps that `exportApp` writes to a temporary folder. Each script's
 * code is just its title or the list of scripts it loads, so the tests can tell from the joined
 * code which scripts went into it.
 */
import { createHash } from 'node:crypto'
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { joinScripts } from './joinScripts'

const SCRIPTS = '/_expo/static/js/web'

it('joins the scripts that only the home needs, and loads them by their new name', () => {
  const scripts = exportApp({ homeNeeds: ['buttons', 'icons'] })
  const [[homeName] = []] = [...scripts].filter(([, code]) => code === 'HomeScreen\nbuttons\nicons')
  // The icons are joined into the home's script although the settings need them too, so only the
  // picker and the settings remain separate.
  expect(scripts.size).toBe(4) // the entry script, the home's, and two of the settings
  expect([...scripts.values()].join()).toContain(`[["${SCRIPTS}/${homeName}"],`)
})

// A name that exists only in the second export passes. One that exists in both must have the same
// code.
it('renames a script when its content changes, because browsers keep it forever', () => {
  const before = exportApp({ homeNeeds: ['buttons'] })
  const after = exportApp({ homeNeeds: ['buttons', 'icons'] })
  for (const [name, code] of after) expect(before.get(name) ?? code).toBe(code)
})

/** Writes an app like Expo's export, whose settings load a picker with icons. Returns its joined scripts by name. */
function exportApp({ homeNeeds }: { homeNeeds: string[] }) {
  const folder = mkdtempSync(`${tmpdir()}/export-`)
  mkdirSync(folder + SCRIPTS, { recursive: true })
  // The name has the form title, hyphen, hash, because `joinScripts` finds a screen by its title
  // and the hyphen. Adding the same title and code twice just writes the same file again, as
  // happens with the icons.
  const addScript = (title: string, code = title) => {
    const address = `${SCRIPTS}/${title}-${createHash('md5').update(code).digest('hex')}.js`
    writeFileSync(folder + address, code)
    writeFileSync(`${folder}${address}.map`, '{}')
    return address
  }
  const [icons, picker] = [addScript('icons'), addScript('picker')]
  const settings = addScript('SettingsScreen', JSON.stringify([picker, icons]))
  const home = ['HomeScreen', ...homeNeeds].map((title) => addScript(title))
  // The JSON lists look like those of an `import()`, with the screen's own script first.
  const entry = addScript('index', JSON.stringify([home, [settings]]))
  writeFileSync(`${folder}/index.html`, `<script src="${entry}"></script>`)

  joinScripts(folder, ['HomeScreen'])
  const names = readdirSync(folder + SCRIPTS).filter((name) => name.endsWith('.js'))
  return new Map(names.map((name) => [name, readFileSync(`${folder}${SCRIPTS}/${name}`, 'utf8')]))
}
