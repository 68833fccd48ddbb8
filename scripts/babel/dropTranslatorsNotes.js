const SOURCE = /src[\\/]locales[\\/]source[\\/]/;

/** The notes beside the English texts are for translators: the app itself carries none of them. */
module.exports = () => ({
  visitor: {
    ObjectProperty(path, { filename }) {
      if (!SOURCE.test(filename)) return;
      const { key, value } = path.node;
      if (key.name === 'meta') path.remove();
      if (key.name === 'context' && value.type === 'ObjectExpression') value.properties = [];
    },
  },
});
