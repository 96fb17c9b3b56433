// See metro.config.cjs: the app uses neither live channels nor file storage of its backend.
exports.RealtimeClient = class {
  setAuth() {}
}
exports.StorageClient = class {}
