// Parts of libraries that no screen uses in the browser. They are left out, since all of them would be loaded before
// the first screen. A part that is needed after all shows itself at once ("… is undefined"): take its line away then.
// The lines are regular expressions; an export fails when one matches nothing.
exports.unused = [
  // Messages in fifty languages (ours go to reports, in English), JSON Schema, and schemas compiled to code, which a
  // page may not even run.
  '/zod/v4/locales/index.js',
  '/zod/v4/core/compile.js',
  '/zod/v4/classic/from-json-schema.js',
  '/zod/v4/core/json-schema-processors.js',

  // Signing in with a crypto wallet.
  '/auth-js/dist/module/lib/web3/',

  // Ready-made tab bars, with what they ask for when they start, and bars of phones. Ours are made with `expo-router/ui`.
  '/expo-router/build/react-navigation/bottom-tabs/',
  '/expo-router/build/layouts/TabsClient.js',
  '/expo-router/build/react-navigation/elements/Header/Header(|BackButton|Button|SearchBar|Title).js',
  '/expo-router/build/layouts/stack-utils/toolbar/',

  // The page that lists all routes, peeks behind links, drawers.
  '/expo-router/build/views/Sitemap.js',
  '/expo-router/build/link/(LinkWithPreview|preview/HrefPreview).js',
  '/expo-router/build/react-navigation/routers/DrawerRouter.js',
  '/expo-router/build/react-navigation/elements/(Badge|Button|PlatformPressable).js',

  // Named movements (we use those that fade, slide and zoom), the toolkit's lists and a frame counter.
  '/layoutReanimation/(defaultAnimations|web/animation)/(Bounce|Flip|Lightspeed|Pinwheel|Roll|Rotate|Stretch).js',
  '/layoutReanimation/defaultTransitions/(Curved|EntryExit|Fading|Jumping|Sequenced)Transition.js',
  '/layoutReanimation/web/transition/(Curved|EntryExit|Fading|Jumping|Sequenced).js',
  '/react-native-reanimated/lib/module/component/PerformanceMonitor.js',
  // Screens that follow a swipe, sensors, throws, and styles that no screen has.
  '/react-native-reanimated/lib/module/screenTransition/',
  '/react-native-reanimated/lib/module/hook/useAnimatedSensor.js',
  '/react-native-reanimated/lib/module/animation/decay/',
  '/react-native-reanimated/lib/module/common/style/processors/(backgroundImage|filter).js',
  '/react-native-reanimated/lib/module/culori/',
  '/react-native-reanimated/lib/module/css/svg/web/configs/',
  '/react-native-reanimated/lib/module/component/FlatList.js',

  // Controls with gestures of their own, for which the toolkit's animations and lists would come along too, and
  // gestures that nobody makes here.
  '/react-native-gesture-handler/lib/module/v3/components/',
  '/react-native-gesture-handler/lib/module/components/(GestureButtons|GestureComponents|Pressable|touchables)',
  '/react-native-gesture-handler/lib/module/web/handlers/(Fling|Pinch|Rotation)GestureHandler.js',
  '/react-native-gesture-handler/lib/module/v3/detectors/VirtualDetector/(InterceptingGesture|Virtual)Detector.js',
]

/** Parts that their library touches when it starts, though no screen uses them. */
exports.touched = [
  // Tabs drawn by the phone.
  '/expo-router/build/native-tabs/',
  // Titles of pages.
  '/expo-router/build/head/index.js',
  // Live channels, file storage and passkeys of the backend.
  '/@supabase/realtime-js/',
  '/@supabase/storage-js/',
  '/auth-js/dist/module/lib/webauthn.js',
  '/zod/v4/core/to-json-schema.js',
  // Transitions of the browser's own for shapes: ours are animated properties.
  '/react-native-reanimated/lib/module/css/svg/(init|web/processors/index).js',
  // Compares versions of installed packages, which package.json fixes.
  '/react-native-reanimated/lib/module/platform-specific/workletsVersion.js',
]

/** What only some screens import, by name, and thus get in their own files: the router asks for all of the toolkit. */
exports.unusedInToolkitIndex = [
  ...['FlatList', 'SectionList', 'VirtualizedList', 'RefreshControl'],
  ...['Touchable', 'TouchableHighlight', 'TouchableNativeFeedback', 'TouchableOpacity', 'TouchableWithoutFeedback'],
  ...['Button', 'CheckBox', 'Picker', 'ProgressBar', 'Switch', 'TextInput', 'ActivityIndicator'],
  ...['ImageBackground', 'KeyboardAvoidingView', 'Modal', 'SafeAreaView'],
  ...['Clipboard', 'LayoutAnimation', 'PanResponder', 'Share', 'Vibration'],
]

/** Packages of which several versions are installed. One serves all who ask. */
exports.oneForAll = ['tslib', '@react-native/normalize-colors']
