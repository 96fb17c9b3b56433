// Parts of libraries that no screen uses in the browser. They are left out, since all of them would be loaded before
// the first screen. A part that is needed after all shows itself at once ("… is undefined"): take its line away then.
exports.unused = [
  // Messages in fifty languages (ours go to reports, in English), JSON Schema, and schemas compiled to code, which a
  // page may not even run.
  '/zod/v4/locales/index.js',
  '/zod/v4/core/compile.js',
  '/zod/v4/classic/from-json-schema.js',
  '/zod/v4/core/json-schema-generator.js',
  '/zod/v4/core/json-schema-processors.js',

  // Tab bars, headers, previews of links. Tabs can be made with `expo-router/ui`.
  '/expo-router/build/react-navigation/bottom-tabs/',
  '/expo-router/build/layouts/TabsClient.js',
  '/expo-router/build/react-navigation/elements/Header/Header.js',
  '/expo-router/build/react-navigation/elements/Header/HeaderBackButton.js',
  '/expo-router/build/react-navigation/elements/Header/HeaderSearchBar.js',
  '/expo-router/build/react-navigation/elements/Header/HeaderTitle.js',
  '/expo-router/build/react-navigation/elements/Header/HeaderButton.js',
  '/expo-router/build/react-navigation/elements/Badge.js',
  '/expo-router/build/react-navigation/elements/PlatformPressable.js',
  '/expo-router/build/layouts/stack-utils/toolbar/',
  '/expo-router/build/link/LinkWithPreview.js',
  '/expo-router/build/views/ErrorBoundary.js',
  '/expo-router/build/views/Sitemap.js',
  '/expo-router/build/views/Toast.js',

  // Named movements (we use those that fade, slide and zoom) and what measures or simulates on phones.
  '/layoutReanimation/defaultAnimations/Bounce.js',
  '/layoutReanimation/defaultAnimations/Flip.js',
  '/layoutReanimation/defaultAnimations/Lightspeed.js',
  '/layoutReanimation/defaultAnimations/Pinwheel.js',
  '/layoutReanimation/defaultAnimations/Roll.js',
  '/layoutReanimation/defaultAnimations/Rotate.js',
  '/layoutReanimation/defaultAnimations/Stretch.js',
  '/react-native-reanimated/lib/module/component/PerformanceMonitor.js',
  '/react-native-reanimated/lib/module/component/FlatList.js',
  '/react-native-reanimated/lib/module/screenTransition/',

  // Drawings held as text: the browser draws them itself.
  '/react-native-svg/lib/module/xml.js',
]

/** Parts that their library touches when it starts, though no screen uses them. */
exports.touched = [
  // Titles of pages.
  '/expo-router/build/head/index.js',
  // Live channels, file storage and passkeys of the backend.
  '/@supabase/realtime-js/',
  '/@supabase/storage-js/',
  '/auth-js/dist/module/lib/webauthn.js',
  // Compares versions of installed packages, which package.json fixes.
  '/react-native-reanimated/lib/module/platform-specific/workletsVersion.js',
]

/** What only some screens import, by name, and thus get in their own files: the router asks for all of the toolkit. */
exports.unusedInToolkitIndex = [
  'CheckBox',
  'FlatList',
  'Picker',
  'ProgressBar',
  'SectionList',
  'Switch',
  'Touchable',
  'TouchableHighlight',
  'TouchableNativeFeedback',
  'VirtualizedList',
]

/** Packages of which several versions are installed. One serves all who ask. */
exports.oneForAll = ['tslib', '@react-native/normalize-colors']
