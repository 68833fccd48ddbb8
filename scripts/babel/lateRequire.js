/**
 * Turns import() into a require that happens as late, in files whose path has the given part. Jest needs it everywhere,
 * since its modules know no import(). The messaging SDK needs it because it imports parts of itself late: the exporter
 * would put what these parts share into what the first screen loads.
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
