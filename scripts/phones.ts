import { cpSync, existsSync, mkdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { resolve } from 'node:path'
import { run } from './run.ts'

const FOLDER = '.expo/phones'
const ANDROID = 'android/app/src/main'

/** What must stand in the projects that a phone build starts from, and what happens to learners without it. */
const needed: [file: string, text: RegExp, otherwise: string][] = [
  [
    `${ANDROID}/java/ai/brimo/app/MainApplication.kt`,
    /LiveKitReactNative\.setup\(this\)/,
    'a conversation ends the app',
  ],
  [`${ANDROID}/AndroidManifest.xml`, /RECORD_AUDIO"\/>/, 'nobody can speak'],
  [`${ANDROID}/AndroidManifest.xml`, /CAMERA" tools:node="remove"/, 'the app asks for the camera'],
  [`${ANDROID}/AndroidManifest.xml`, /usesCleartextTraffic="true"/, "a release build can't reach one's own sandbox"],
  [`${ANDROID}/res/values/styles.xml`, /AppTheme" parent="Theme.AppCompat.Light/, 'the window flashes black'],
  [`${ANDROID}/res/values/styles.xml`, /splashscreen_logo/, 'there is no splash to hold'],
  [`${ANDROID}/res/drawable-xhdpi/notification_icon.png`, /PNG/, 'reminders come with a white square'],
  [`${ANDROID}/res/mipmap-anydpi-v26/ic_launcher.xml`, /foreground/, 'the app has no icon of its own'],
  ['ios/Brimo/AppDelegate.swift', /LivekitReactNative\.setup\(\)/, 'a conversation ends the app'],
  ['ios/Brimo/Info.plist', /NSMicrophoneUsageDescription/, 'the microphone ends the app'],
]

/** Makes the native projects as a build would, aside from the developer's own, and reads them. */
export async function checkPhones() {
  rmSync(FOLDER, { recursive: true, force: true })
  mkdirSync(FOLDER, { recursive: true })
  for (const file of ['app.json', 'package.json']) cpSync(file, `${FOLDER}/${file}`)
  for (const folder of ['assets', 'modules', 'node_modules']) symlinkSync(resolve(folder), `${FOLDER}/${folder}`)
  const made = await run('expo', ['prebuild', '--no-install'], {
    cwd: FOLDER,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_PUBLIC_SERVER: 'http://sandbox' },
  })
  const missing = needed.filter(([name, text]) => {
    const file = `${FOLDER}/${name}`
    return !existsSync(file) || !text.test(readFileSync(file, 'utf8'))
  })
  for (const [file, , otherwise] of missing) console.error(`${file}: ${otherwise}`)
  return made && missing.length === 0
}
