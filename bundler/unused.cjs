// Files of libraries that no screen uses in the browser. They are left out, because they would load before the first
// screen. If something is undefined in the browser only, remove its line here. Each line is a regular expression, and
// an export fails if one matches no file.
exports.unused = [
  // Zod's translated error messages, JSON Schema support, compiled schemas, and functions that change whole schemas.
  '/zod/v4/locales/index.js',
  '/zod/v4/core/(compile|json-schema-generator|json-schema-processors).js',
  '/zod/v4/classic/(deep-partial|from-json-schema|in-out).js',

  // Sign-in with a crypto wallet.
  '/auth-js/dist/module/lib/web3/',

  // Ready-made tab bars, headers and toolbars. The app builds its own with `expo-router/ui`.
  '/expo-router/build/react-navigation/bottom-tabs/',
  '/expo-router/build/layouts/TabsClient.js',
  '/expo-router/build/react-navigation/elements/Header/Header(|BackButton|Button|SearchBar|Title).js',
  '/expo-router/build/layouts/stack-utils/toolbar/',
  '/expo-router/build/layouts/stack-utils/(screen/index|StackHeaderComponent|StackSearchBar|StackTitle).js',

  // Links, ready-made error pages, the page that lists all routes, and drawers.
  '/expo-router/build/link/(ExpoLink|elements|zoom/link-apple-zoom).js',
  '/expo-router/build/views/(ErrorBoundary|Unmatched).js',
  '/expo-router/build/views/Sitemap.js',
  '/expo-router/build/react-navigation/routers/DrawerRouter.js',
  '/expo-router/build/react-navigation/elements/(Badge|Button|PlatformPressable).js',

  // Animations of Reanimated that the app does not use, and its performance monitor.
  '/layoutReanimation/(defaultAnimations|web/animation)/(Bounce|Flip|Lightspeed|Pinwheel|Roll|Rotate|Stretch).js',
  '/layoutReanimation/defaultTransitions/(Curved|EntryExit|Fading|Jumping|Sequenced)Transition.js',
  '/layoutReanimation/web/transition/(Curved|EntryExit|Fading|Jumping|Sequenced).js',
  '/react-native-reanimated/lib/module/component/PerformanceMonitor.js',
  // Other unused parts of Reanimated: swipes between screens, sensors, decay animations, some styles, and lists.
  '/react-native-reanimated/lib/module/screenTransition/',
  '/react-native-reanimated/lib/module/hook/useAnimatedSensor.js',
  '/react-native-reanimated/lib/module/animation/decay/',
  '/react-native-reanimated/lib/module/common/style/processors/(backgroundImage|filter).js',
  '/react-native-reanimated/lib/module/culori/',
  '/react-native-reanimated/lib/module/css/svg/web/configs/',
  '/react-native-reanimated/lib/module/component/FlatList.js',

  // Unused gestures, and controls that would also load React Native's `Animated` and lists.
  '/react-native-gesture-handler/lib/module/v3/components/',
  '/react-native-gesture-handler/lib/module/components/(GestureButtons|GestureComponents|Pressable|touchables)',
  '/react-native-gesture-handler/lib/module/web/handlers/(Fling|Pinch|Rotation)GestureHandler.js',
  '/react-native-gesture-handler/lib/module/v3/detectors/VirtualDetector/(InterceptingGesture|Virtual)Detector.js',
]

/** Unused parts that other library code accesses when it loads. `standIns.cjs` replaces them. */
exports.replaced = [
  // Native tab bars.
  '/expo-router/build/native-tabs/',
  // Page titles.
  '/expo-router/build/head/index.js',
  // Supabase's realtime channels, file storage and passkeys.
  '/@supabase/realtime-js/',
  '/@supabase/storage-js/',
  '/auth-js/dist/module/lib/webauthn.js',
  '/zod/v4/core/to-json-schema.js',
  // Functions that create UUIDs. Only Expo's native modules need them.
  '/expo-modules-core/build/uuid/uuid.web.js',
  // CSS transitions of SVG shapes.
  '/react-native-reanimated/lib/module/css/svg/(init|web/processors/index).js',
  // Warnings about invalid styles. TypeScript finds those, too.
  '/react-native-web/dist/exports/StyleSheet/validate.js',
  // Checks the versions of installed packages, which package.json already fixes.
  '/react-native-reanimated/lib/module/platform-specific/workletsVersion.js',
]

/**
 * Components to remove from React Native's index, which the router loads before the first screen.
 * In screens that use them, Babel imports their files directly.
 */
exports.unusedReactNativeExports = [
  ...['FlatList', 'SectionList', 'VirtualizedList', 'RefreshControl'],
  ...['Touchable', 'TouchableHighlight', 'TouchableNativeFeedback', 'TouchableOpacity', 'TouchableWithoutFeedback'],
  ...['Button', 'CheckBox', 'Picker', 'ProgressBar', 'Switch', 'TextInput', 'ActivityIndicator'],
  ...['ImageBackground', 'KeyboardAvoidingView', 'Modal', 'SafeAreaView'],
  ...['Clipboard', 'LayoutAnimation', 'PanResponder', 'Share', 'Vibration'],
]

/** Packages that are installed in several versions. The browser gets only one version of each. */
exports.singleVersionPackages = ['tslib', '@react-native/normalize-colors']
