const SOURCE = /src[\\/]locales[\\/]source[\\/]/;

/** Removes the translators' notes beside the English texts from the app. */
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
