/** Babel plugin that replaces `import()`, which Jest does not support by default, with a promise of `require()`. */
module.exports = ({ template }) => {
  const load = template.expression('Promise.resolve().then(() => require(FILE))')
  return {
    visitor: {
      ImportExpression: (path) => path.replaceWith(load({ FILE: path.node.source })),
      CallExpression(path) {
        if (path.get('callee').isImport()) path.replaceWith(load({ FILE: path.node.arguments[0] }))
      },
    },
  }
}
