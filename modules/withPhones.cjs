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
 * What a phone build needs beyond what Expo and the libraries write into it by themselves. It is the first plugin of
 * `app.json`, and so the last to write.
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

/** Without this the first conversation ends the app. */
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
 * A change of the system's text size or bold text must not restart the activity, which would end a conversation.
 * `expo-localization` does the same for the system's language.
 */
const withLastingActivity = (config) =>
  withAndroidManifest(config, (made) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(made.modResults)
    activity.$['android:configChanges'] += '|fontScale|fontWeightAdjustment'
    return made
  })

/**
 * The app is light, also where the phone is dark: its window must not flash black before the first screen, and the phone
 * must not darken the app's colours, which would leave the canvas light.
 */
const withLightWindow = (config) =>
  withAndroidStyles(config, (made) => {
    const theme = made.modResults.resources.style.find((style) => style.$.name === 'AppTheme')
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar'
    theme.item.push({ $: { name: 'android:forceDarkAllowed', 'tools:targetApi': '29' }, _: 'false' })
    return made
  })

/** Only a build for one's own sandbox talks to a server without encryption. */
const withOwnServer = (config) =>
  withAndroidManifest(config, (made) => {
    const [application] = made.modResults.manifest.application
    if (process.env.EXPO_PUBLIC_SERVER?.startsWith('http:')) application.$['android:usesCleartextTraffic'] = 'true'
    return made
  })

/**
 * Keeps the learner's session out of the phone's backup, by `allowBackup` in `app.json`. AppsFlyer's manifest sets
 * `allowBackup` too: without `tools:replace`, the two values stop the build.
 */
const withoutBackup = (config) =>
  withAndroidManifest(config, (made) => {
    const [application] = made.modResults.manifest.application
    application.$['tools:replace'] = 'android:allowBackup'
    return made
  })

/** The messaging library has a colour of its own for reminders, and two colours stop the build. */
const withReminderColor = (config) =>
  withAndroidManifest(config, (made) => {
    const [application] = made.modResults.manifest.application
    const color = application['meta-data'].find(
      ({ $ }) => $['android:name'] === 'com.google.firebase.messaging.default_notification_color',
    )
    color.$['tools:replace'] = 'android:resource'
    return made
  })

/** Firebase comes as pods like everything else: as Swift packages it refuses to be linked into the app itself. */
function withFirebase(config) {
  const linked = withPodfileProperties(config, (made) => {
    made.modResults['ios.useFrameworks'] = 'static'
    return made
  })
  return withPodfile(linked, (made) =>
    insert(made, { 'prepare_react_native_project!\n': '$RNFirebaseDisableSPM = true\n' }),
  )
}

/** Google leads back to the app through the client id turned round; without that scheme its library ends the app. */
const withGoogleSignIn = (config) =>
  withInfoPlist(config, (made) => {
    const id = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID
    if (id) made.modResults.CFBundleURLTypes.push({ CFBundleURLSchemes: [id.split('.').reverse().join('.')] })
    return made
  })
