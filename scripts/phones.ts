/*
 * Generates the Android and iOS projects and checks them without building them. `checkPhones`
 * prepares a folder, runs Expo's prebuild in it and tests the files against `requiredTexts`. After
 * that, `findManifestConflicts` compares the new Android manifest with those of the libraries,
 * attribute by attribute, as `readAttributes` yields them. Problems of both kinds are printed, and
 * the result is true only if the generation worked and neither check found anything. Paths count
 * from the working directory, which has to be the root of the project.
 */
import { cpSync, existsSync, globSync, mkdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { resolve } from 'node:path'
import configPlugins from 'expo/config-plugins'
import { run } from './run.ts'

const FOLDER = '.expo/phones'
/**
 * Counts from `FOLDER`, like the other paths in `requiredTexts`.
 */
const ANDROID = 'android/app/src/main'

/** Texts that the generated native projects must contain, and what would happen without each of them. */
const requiredTexts: [file: string, text: RegExp, consequence: string][] = [
  [
    `${ANDROID}/java/ai/brimo/app/MainApplication.kt`,
    /LiveKitReactNative\.setup\(this\)/,
    'a conversation ends the app',
  ],
  [`${ANDROID}/AndroidManifest.xml`, /RECORD_AUDIO"\/>/, 'nobody can speak'],
  [`${ANDROID}/AndroidManifest.xml`, /CAMERA" tools:node="remove"/, 'the app asks for the camera'],
  [`${ANDROID}/AndroidManifest.xml`, /usesCleartextTraffic="true"/, "a release build can't reach one's own sandbox"],
  [`${ANDROID}/AndroidManifest.xml`, /allowBackup="false"/, "the session goes into the phone's backup"],
  [
    `${ANDROID}/AndroidManifest.xml`,
    /tools:replace="android:allowBackup,android:supportsRtl"/,
    "a library's manifest stops the build",
  ],
  [`${ANDROID}/res/values/styles.xml`, /AppTheme" parent="Theme.AppCompat.Light/, 'the window flashes black'],
  [`${ANDROID}/AndroidManifest.xml`, /configChanges="[^"]*\|locale\|/, 'a change of the language ends a conversation'],
  [
    `${ANDROID}/AndroidManifest.xml`,
    /configChanges="[^"]*\|fontScale/,
    'a change of the text size ends a conversation',
  ],
  [`${ANDROID}/AndroidManifest.xml`, /supportsRtl="false"/, 'the canvas does not fit the layout in Arabic'],
  [`${ANDROID}/res/values/styles.xml`, /forceDarkAllowed"[^>]*>false/, 'a dark phone darkens all but the canvas'],
  [`${ANDROID}/res/values/styles.xml`, /splashscreen_logo/, 'there is no splash to hold'],
  [`${ANDROID}/res/drawable-xhdpi/notification_icon.png`, /PNG/, 'reminders come with a white square'],
  [`${ANDROID}/res/mipmap-anydpi-v26/ic_launcher.xml`, /foreground/, 'the app has no icon of its own'],
  ['modules/audio-interruptions/android/build.gradle', /^version = /m, 'no Android build succeeds'],
  ['ios/Brimo/AppDelegate.swift', /LivekitReactNative\.setup\(\)/, 'a conversation ends the app'],
  ['ios/Brimo/Info.plist', /NSMicrophoneUsageDescription/, 'the microphone ends the app'],
  [
    'ios/Brimo/Supporting/es.lproj/InfoPlist.strings',
    /NSMicrophone/,
    'a Spanish iPhone asks for the microphone in English',
  ],
  [
    'ios/Brimo/Supporting/en.lproj/InfoPlist.strings',
    /Brimo/,
    'iPhones in other languages may ask in Spanish, the only one in the app',
  ],
  [
    'ios/Brimo.xcodeproj/project.pbxproj',
    /InfoPlist\.strings in Resources/,
    'the app has no Spanish texts of the system',
  ],
  ['ios/Brimo/Info.plist', /NSPhotoLibraryAddUsageDescription/, '"Save Image" in the share sheet ends the app'],
  ['ios/Brimo/Info.plist', /NSCameraUsageDescription/, 'the App Store refuses the upload'],
  ['ios/Brimo/Info.plist', /com\.googleusercontent\.apps\.sandbox/, 'signing in with Google ends the app'],
  ['ios/Brimo/Brimo.entitlements', /^(?!.*aps-environment)/s, "a free Apple account can't sign the app"],
  ['ios/Podfile', /^\$RNFirebaseDisableSPM = true$.*^target /ms, 'Firebase stops "pod install"'],
  ['ios/Podfile.properties.json', /"ios.useFrameworks": "static"/, 'Firebase stops "pod install"'],
]

/** Generates the native projects as a phone build would, but in a folder of their own. Then checks their content. */
export async function checkPhones() {
  // Starts from nothing, so that a file from an earlier run can't satisfy a check. Of the linked
  // folders, this removes only the links, not their content.
  rmSync(FOLDER, { recursive: true, force: true })
  mkdirSync(FOLDER, { recursive: true })
  for (const file of ['app.json', 'package.json']) cpSync(file, `${FOLDER}/${file}`)
  // `resolve` makes the targets absolute, because a relative target would count from the folder of
  // the link.
  for (const folder of ['assets', 'modules', 'node_modules']) symlinkSync(resolve(folder), `${FOLDER}/${folder}`)
  // Expo works in `cwd`, so the `android` and `ios` folders at the root stay as they are. The
  // check for signing in with Google looks for the client ID below with its parts reversed, so the
  // two have to change together.
  const isGenerated = await run('expo', ['prebuild', '--no-install'], {
    cwd: FOLDER,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: {
      ...process.env,
      CI: '1',
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_PUBLIC_SERVER: 'http://sandbox',
      EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID: 'sandbox.apps.googleusercontent.com',
    },
  })
  // Runs even after a failed generation. A file that doesn't exist counts as one without the text,
  // so it is reported instead of throwing an error.
  const missing = requiredTexts.filter(([name, text]) => {
    const file = `${FOLDER}/${name}`
    return !existsSync(file) || !text.test(readFileSync(file, 'utf8'))
  })
  for (const [file, , consequence] of missing) console.error(`${file}: ${consequence}`)
  // Reads the generated manifest, which may not exist after a failed generation.
  const conflicts = isGenerated ? await findManifestConflicts() : []
  for (const conflict of conflicts) console.error(conflict)
  return isGenerated && missing.length === 0 && conflicts.length === 0
}

/** One attribute in an Android manifest. `place` is its path in the file. */
type ManifestAttribute = { place: string; value: string; isFinal: boolean }

/**
 * Returns conflicts between the Android manifests of the app and its libraries. A build merges them, and fails if two
 * have different values for the same attribute.
 */
async function findManifestConflicts() {
  const conflicts: string[] = []
  // Holds the first value found for each place. Later files are compared with that value, not with
  // each other.
  const attributes = new Map<string, ManifestAttribute>()
  const libraries = globSync('{node_modules/*,node_modules/@*/*,modules/*}/android/src/main/AndroidManifest.xml')
  // The app's manifest has to come first: `isFinal` counts only from the first file that has the
  // attribute, so the app's `tools:replace` can settle a difference.
  for (const file of [`${FOLDER}/${ANDROID}/AndroidManifest.xml`, ...libraries]) {
    const { manifest } = await configPlugins.XML.readXMLAsync({ path: file })
    for (const attribute of readAttributes(manifest as Element, 'manifest')) {
      const first = attributes.get(attribute.place)
      if (!first) attributes.set(attribute.place, attribute)
      else if (first.value !== attribute.value && !first.isFinal) {
        // If the app has `28` at a place and a library has `30`, this names the library's file,
        // unless the app's element lists the attribute in `tools:replace`.
        conflicts.push(`${file}: ${attribute.place} is ${attribute.value}, not ${first.value}: it needs tools:replace`)
      }
    }
  }
  return conflicts
}

/**
 * The shape of the parsed XML: `$` holds the attributes of an element, and the other keys are tag
 * names with the list of their elements.
 */
type Element = { $?: Record<string, string> } & { [part: string]: Element[] }

/**
 * Yields the attributes of an element and of its children. Skips children without a name, such as intent filters,
 * because a build doesn't merge those.
 */
function* readAttributes({ $ = {}, ...parts }: Element, place: string): Generator<ManifestAttribute> {
  // Holds for this element alone. Its children need a `tools:replace` of their own.
  const final = $['tools:replace']?.split(',') ?? []
  for (const [key, value] of Object.entries($)) {
    // Leaves out attributes such as `tools:replace` itself, which instruct the build and aren't
    // settings of the app.
    if (key.startsWith('android:')) yield { place: `${place} ${key}`, value, isFinal: final.includes(key) }
  }
  for (const [part, elements] of Object.entries(parts)) {
    for (const element of elements) {
      // The name becomes part of the place, so elements in two files match by name and not by
      // position. A permission `P` gets the place `manifest > uses-permission "P"`.
      const name = element.$?.['android:name']
      if (name) yield* readAttributes(element, `${place} > ${part} "${name}"`)
      else if (part === 'application') yield* readAttributes(element, `${place} > ${part}`)
    }
  }
}
