// Empty replacements for parts of libraries that the app does not use, but that other library code accesses when it
// loads.
exports.RealtimeClient = class {
  setAuth() {}
}
exports.StorageClient = class {}
exports.WebAuthnApi = class {}
exports.assertWorkletsVersion = () => {}
exports.validate = () => {}
exports.isNativeTabTrigger = () => false
exports.initSvgCssSupport = () => {}
exports.withMatchingPathStructure = exports.withImplicitStrokeDashArrayBounds = (keyframes) => keyframes
exports.createStandardJSONSchemaMethod = () => {}
exports.createToJSONSchemaMethod = () => {}
exports.Head = { Provider: ({ children }) => children }
exports.featureFlags = { experiment: {} }
exports.default = class {}
exports.__esModule = true
