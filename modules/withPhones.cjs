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
    withLivingConnections,
    withLastingActivity,
    withLightWindow,
    withOwnServer,
    withOwnAttributes,
    withReminderColor,
    withFirebase,
    withGoogleSignIn,
  ].reduce((changedConfig, plugin) => plugin(changedConfig), config)

/** Sets up LiveKit when the app starts. Without this, the app crashes in the first conversation. */
function withVoiceRoom(config) {
  const android = withMainApplication(config, (project) =>
    insert(project, {
      'import com.facebook.react.PackageList\n': 'import com.livekit.reactnative.LiveKitReactNative\n',
      'super.onCreate()\n': '    LiveKitReactNative.setup(this)\n',
    }),
  )
  return withAppDelegate(android, (project) =>
    insert(project, {
      'import ReactAppDependencyProvider\n': 'import livekit_react_native\n',
      ') -> Bool {\n': '    LivekitReactNative.setup()\n',
    }),
  )
}

function insert(project, lines) {
  for (const [anchor, line] of Object.entries(lines)) {
    const { contents } = project.modResults
    if (!contents.includes(anchor))
      throw new Error(`The project has changed: no "${anchor.trim()}" to put "${line.trim()}" after`)
    project.modResults.contents = contents.replace(anchor, anchor + line)
  }
  return project
}

/**
 * Android keeps connections that broke while the phone slept, and would also send the next requests through them. With
 * this, it closes a connection that has not answered a ping after 6 s, and repeats its requests through a new one. This
 * excludes WebSockets: LiveKit checks its own, and a short gap must not interrupt a talk.
 */
const withLivingConnections = (config) =>
  withMainApplication(config, (project) =>
    insert(project, {
      'import com.facebook.react.PackageList\n':
        'import com.facebook.react.modules.network.OkHttpClientProvider\n' +
        'import com.facebook.react.modules.websocket.WebSocketModule\n' +
        'import java.util.concurrent.TimeUnit\n',
      'super.onCreate()\n':
        '    OkHttpClientProvider.setOkHttpClientFactory {\n' +
        '      OkHttpClientProvider.createClientBuilder().pingInterval(6, TimeUnit.SECONDS).build()\n' +
        '    }\n' +
        '    WebSocketModule.setCustomClientBuilder { it.pingInterval(0, TimeUnit.SECONDS) }\n',
    }),
  )

/**
 * Android must not restart the activity when the system's text size or bold text changes, because that would end a
 * conversation. `expo-localization` does the same for the system's language.
 */
const withLastingActivity = (config) =>
  withAndroidManifest(config, (project) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults)
    activity.$['android:configChanges'] += '|fontScale|fontWeightAdjustment'
    return project
  })

/**
 * Makes the app's window light in dark mode, too. Otherwise it would flash black before the first screen, and Android
 * would darken the app's colours, but not those of the canvas.
 */
const withLightWindow = (config) =>
  withAndroidStyles(config, (project) => {
    const theme = project.modResults.resources.style.find((style) => style.$.name === 'AppTheme')
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar'
    theme.item.push({ $: { name: 'android:forceDarkAllowed', 'tools:targetApi': '29' }, _: 'false' })
    return project
  })

/** Allows HTTP without encryption, but only in builds for a local sandbox. */
const withOwnServer = (config) =>
  withAndroidManifest(config, (project) => {
    const [application] = project.modResults.manifest.application
    if (process.env.EXPO_PUBLIC_SERVER?.startsWith('http:')) application.$['android:usesCleartextTraffic'] = 'true'
    return project
  })

/**
 * `allowBackup` in `app.json` keeps the learner's session out of the phone's backups. `supportsRTL` keeps the layout
 * from left to right, like the canvas. Libraries such as AppsFlyer set other values. Without `tools:replace`, that
 * would stop the build.
 */
const withOwnAttributes = (config) =>
  withAndroidManifest(config, (project) => {
    const [application] = project.modResults.manifest.application
    application.$['tools:replace'] = 'android:allowBackup,android:supportsRtl'
    return project
  })

/**
 * The manifest of Firebase Messaging also sets a notification colour. Without `tools:replace`, the two colours would
 * stop the build.
 */
const withReminderColor = (config) =>
  withAndroidManifest(config, (project) => {
    const [application] = project.modResults.manifest.application
    const color = application['meta-data'].find(
      ({ $ }) => $['android:name'] === 'com.google.firebase.messaging.default_notification_color',
    )
    color.$['tools:replace'] = 'android:resource'
    return project
  })

/** Installs Firebase with CocoaPods, like the other libraries. Its Swift packages need dynamic frameworks. */
function withFirebase(config) {
  const linked = withPodfileProperties(config, (project) => {
    project.modResults['ios.useFrameworks'] = 'static'
    return project
  })
  return withPodfile(linked, (project) =>
    insert(project, { 'prepare_react_native_project!\n': '$RNFirebaseDisableSPM = true\n' }),
  )
}

/**
 * Registers the reversed client ID as a URL scheme, through which Google's sign-in returns to the app. Without the
 * scheme, Google's library crashes the app.
 */
const withGoogleSignIn = (config) =>
  withInfoPlist(config, (project) => {
    const id = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID
    if (id) project.modResults.CFBundleURLTypes.push({ CFBundleURLSchemes: [id.split('.').reverse().join('.')] })
    return project
  })
