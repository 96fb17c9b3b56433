/** Jest transform for assets: importing one returns the path of its file. */
module.exports = { process: (_, path) => ({ code: `module.exports = ${JSON.stringify(path)}` }) }
