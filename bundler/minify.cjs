const minify = require('metro-minify-terser')

/** The letters in the order of their frequency in the app's code. */
const LETTERS = 'etnrisouaflchpdvmgybwxkjqzESTNCLAOMDPHBIFRUWXVKGYJQZ'

/**
 * Metro minifies each file separately, and each file would get its own short variable names. With the same names in all
 * files (e, t, …, Z, e1, t1, …), the scripts are 5 % smaller when compressed.
 */
const nth_identifier = { get: (n) => LETTERS[n % LETTERS.length] + (Math.floor(n / LETTERS.length) || '') }

module.exports = ({ config, ...options }) =>
  minify({ ...options, reserved: [], config: { ...config, mangle: { nth_identifier } } })
