const { withAndroidManifest, withAndroidStyles, withAppDelegate, withMainApplication } = require('expo/config-plugins')

/** What a phone build needs beyond what Expo and the libraries write into it by themselves. */
module.exports = (config) => [withVoiceRoom, withLightWindow, withOwnServer].reduce((made, add) => add(made), config)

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
      throw new Error(`The project has changed: no "${place.trim()}" to put the voice room after`)
    made.modResults.contents = contents.replace(place, place + line)
  }
  return made
}

/** The app is light, also where the phone is dark: its window must not flash black before the first screen. */
const withLightWindow = (config) =>
  withAndroidStyles(config, (made) => {
    const theme = made.modResults.resources.style.find((style) => style.$.name === 'AppTheme')
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar'
    return made
  })

/** Only a build for one's own sandbox talks to a server without encryption. */
const withOwnServer = (config) =>
  withAndroidManifest(config, (made) => {
    const [application] = made.modResults.manifest.application
    if (process.env.EXPO_PUBLIC_SERVER?.startsWith('http:')) application.$['android:usesCleartextTraffic'] = 'true'
    return made
  })
