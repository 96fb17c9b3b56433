const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
config.resolver.assetExts.push('riv', 'wasm')

// Parts of libraries that no screen uses, and what stands in their place.
const unused = [
  // Messages in fifty languages. Ours go to reports, in English.
  { of: '/zod/', name: '../locales/index.js', standIn: { type: 'empty' } },
  // JSON Schema, and schemas compiled to code, which a page may not even run.
  { of: '/zod/', name: './compile.js', standIn: { type: 'empty' } },
  { of: '/zod/', name: './from-json-schema.js', standIn: { type: 'empty' } },
  { of: '/zod/', name: './json-schema-generator.js', standIn: { type: 'empty' } },
  { of: '/zod/', name: './json-schema-processors.js', standIn: { type: 'empty' } },
  { of: '/zod/', name: '../core/json-schema-processors.js', standIn: { type: 'empty' } },
  // The backend client makes one of each when it starts.
  { of: '/supabase-js/', name: '@supabase/realtime-js', standIn: sourceFile('unusedBackendClients.cjs') },
  { of: '/supabase-js/', name: '@supabase/storage-js', standIn: sourceFile('unusedBackendClients.cjs') },
]

config.resolver.resolveRequest = (context, name, platform) =>
  unused.find((part) => part.name === name && context.originModulePath.includes(part.of))?.standIn ??
  context.resolveRequest(context, name, platform)

function sourceFile(name) {
  return { type: 'sourceFile', filePath: `${__dirname}/${name}` }
}

module.exports = config
