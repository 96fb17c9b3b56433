const {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withAppDelegate,
  withInfoPlist,
  withMainApplication,
  withPodfile,
  withPodfileProperties,
} = require('expo/config-plugins')

/**
 * Config plugin with the changes to the native projects that Expo and the libraries don't make themselves. It is the
 * first plugin in `app.json`, because the first one is applied last.
 */
module.exports = (config) =>
  [
    withVoiceRoom,
    withLastingActivity,
    withLightWindow,
    withOwnServer,
    withoutBackup,
    withReminderColor,
    withFirebase,
    withGoogleSignIn,
  ].reduce((made, add) => add(made), config)

/** Sets up LiveKit when the app starts. Without this, the app crashes in the first conversation. */
function withVoiceRoom(config) {
  const android = withMainApplication(config, (made) =>
    insert(made, {
      'import com.facebook.react.PackageList\n': 'import com.livekit.reactnative.LiveKitReactNative\n',
      'super.onCreate()\n': '    LiveKitReactNative.setup(this)\n',
    }),
  )
  return withAppDelegate(android, (made) =>
    insert(made, {
      'import ReactAppDependencyProvider\n': 'import livekit_react_native\n',
      ') -> Bool {\n': '    LivekitReactNative.setup()\n',
    }),
  )
}

function insert(made, lines) {
  for (const [place, line] of Object.entries(lines)) {
    const { contents } = made.modResults
    if (!contents.includes(place))
      throw new Error(`The project has changed: no "${place.trim()}" to put "${line.trim()}" after`)
    made.modResults.contents = contents.replace(place, place + line)
  }
  return made
}

/**
 * Android must not restart the activity when the system's text size or bold text changes, because that would end a
 * conversation. `expo-localization` does the same for the system's language.
 */
const withLastingActivity = (config) =>
  withAndroidManifest(config, (made) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(made.modResults)
    activity.$['android:configChanges'] += '|fontScale|fontWeightAdjustment'
    return made
  })

/**
 * Makes the app's window light in dark mode, too. Otherwise it would flash black before the first screen, and Android
 * would darken the app's colours, but not those of the canvas.
 */
const withLightWindow = (config) =>
  withAndroidStyles(config, (made) => {
    const theme = made.modResults.resources.style.find((style) => style.$.name === 'AppTheme')
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar'
    theme.item.push({ $: { name: 'android:forceDarkAllowed', 'tools:targetApi': '29' }, _: 'false' })
    return made
  })

/** Allows HTTP without encryption, but only in builds for a local sandbox. */
const withOwnServer = (config) =>
  withAndroidManifest(config, (made) => {
    const [application] = made.modResults.manifest.application
    if (process.env.EXPO_PUBLIC_SERVER?.startsWith('http:')) application.$['android:usesCleartextTraffic'] = 'true'
    return made
  })

/**
 * `allowBackup` in `app.json` keeps the learner's session out of the phone's backups. AppsFlyer's manifest also sets
 * `allowBackup`. Without `tools:replace`, the two values would stop the build.
 */
const withoutBackup = (config) =>
  withAndroidManifest(config, (made) => {
    const [application] = made.modResults.manifest.application
    application.$['tools:replace'] = 'android:allowBackup'
    return made
  })

/**
 * The manifest of Firebase Messaging also sets a notification colour. Without `tools:replace`, the two colours would
 * stop the build.
 */
const withReminderColor = (config) =>
  withAndroidManifest(config, (made) => {
    const [application] = made.modResults.manifest.application
    const color = application['meta-data'].find(
      ({ $ }) => $['android:name'] === 'com.google.firebase.messaging.default_notification_color',
    )
    color.$['tools:replace'] = 'android:resource'
    return made
  })

/** Installs Firebase with CocoaPods, like the other libraries. Its Swift packages need dynamic frameworks. */
function withFirebase(config) {
  const linked = withPodfileProperties(config, (made) => {
    made.modResults['ios.useFrameworks'] = 'static'
    return made
  })
  return withPodfile(linked, (made) =>
    insert(made, { 'prepare_react_native_project!\n': '$RNFirebaseDisableSPM = true\n' }),
  )
}

/**
 * Registers the reversed client ID as a URL scheme, through which Google's sign-in returns to the app. Without the
 * scheme, Google's library crashes the app.
 */
const withGoogleSignIn = (config) =>
  withInfoPlist(config, (made) => {
    const id = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID
    if (id) made.modResults.CFBundleURLTypes.push({ CFBundleURLSchemes: [id.split('.').reverse().join('.')] })
    return made
  })
