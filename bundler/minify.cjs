const minify = require('metro-minify-terser')

/** The letters in the order of their frequency in the app's code. */
const LETTERS = 'etnrisouaflchpdvmgybwxkjqzESTNCLAOMDPHBIFRUWXVKGYJQZ'

/**
 * Gives the variables of all files the same short names: e, t, …, Z, e1, t1, … Metro minifies each file separately and
 * would choose other names for each. With the same ones, the scripts are 5 % smaller when compressed.
 */
const nth_identifier = { get: (n) => LETTERS[n % LETTERS.length] + (Math.floor(n / LETTERS.length) || '') }

// `reserved` lists the parameters of the function that Metro puts around each file. They can be renamed, too.
module.exports = ({ config, ...options }) =>
  minify({ ...options, reserved: [], config: { ...config, mangle: { nth_identifier } } })
