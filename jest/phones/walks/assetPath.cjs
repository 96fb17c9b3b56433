/** An asset is its path here. */
module.exports = { process: (_, path) => ({ code: `module.exports = ${JSON.stringify(path)}` }) }
