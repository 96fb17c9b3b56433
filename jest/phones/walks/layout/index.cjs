// Merges the layout modules, so that tests need one import.
module.exports = {
  ...require('./layout.cjs'),
  ...require('./picture.cjs'),
  ...require('./props.cjs'),
  ...require('./touch.cjs'),
}
