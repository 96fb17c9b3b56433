// What libraries touch, when they start, of their parts that the app doesn't use (see unused.cjs).
exports.RealtimeClient = class {
  setAuth() {}
}
exports.StorageClient = class {}
exports.WebAuthnApi = class {}
exports.assertWorkletsVersion = () => {}
exports.isNativeTabTrigger = () => false
exports.initSvgCssSupport = () => {}
exports.withMatchingPathStructure = exports.withImplicitStrokeDashArrayBounds = (keyframes) => keyframes
exports.createStandardJSONSchemaMethod = () => {}
exports.createToJSONSchemaMethod = () => {}
exports.Head = { Provider: ({ children }) => children }
exports.featureFlags = { experiment: {} }
exports.default = class {}
exports.__esModule = true
