// Jest runs modules of the older kind, which know no import(): a part that is imported late is required late instead.
module.exports = ({ template }) => ({
  visitor: {
    Import(path) {
      const [source] = path.parent.arguments;
      path.parentPath.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${source}))`);
    },
  },
});
