/**
 * Turns import() into a lazy require, in files whose path contains `within`. Jest needs this everywhere, because its modules
 * don't support import(). The messaging SDK needs it because it imports some of its own modules lazily: the exporter would put
 * what these share into the bundle of the first screen.
 */
module.exports = ({ template }, { within }) => ({
  visitor: {
    Import(path, { filename }) {
      if (!filename.includes(within)) return;
      const [source] = path.parent.arguments;
      path.parentPath.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${source}))`);
    },
  },
});
