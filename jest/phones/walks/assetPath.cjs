/** Lets the import of an asset return the file's path. */
module.exports = { process: (_, path) => ({ code: `module.exports = ${JSON.stringify(path)}` }) }
