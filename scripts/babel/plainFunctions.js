/** True for an arrow function that takes something from the function around it. */
const borrows = (path) => {
  let isBorrowing = false;
  const note = (inner) => {
    isBorrowing = true;
    inner.stop();
  };
  path.traverse({
    ThisExpression: note,
    Super: note,
    MetaProperty: note,
    Identifier(inner) {
      if (inner.node.name === 'arguments') note(inner);
    },
    // These have a `this` of their own.
    Function(inner) {
      if (!inner.isArrowFunctionExpression()) inner.skip();
    },
    ClassBody(inner) {
      inner.skip();
    },
  });
  return isBorrowing;
};

/**
 * Turns arrow functions into plain ones in the browser's build. A browser that has gone through a plain function once skips
 * it from then on; an arrow function it reads again with each function around it, and our program is full of them.
 */
module.exports = ({ types, caller }) => {
  const isForBrowser = caller((exporter) => exporter?.platform === 'web' && !exporter.isDev);
  const rewrite = {
    exit(path) {
      if (borrows(path)) return;
      const { params, body, async } = path.node;
      const block = types.isBlockStatement(body) ? body : types.blockStatement([types.returnStatement(body)]);
      path.replaceWith(types.functionExpression(null, params, block, false, async));
    },
  };
  // Last of all: other plugins bring arrow functions too.
  const visitor = { Program: { exit: (program) => program.traverse({ ArrowFunctionExpression: rewrite }) } };
  return { visitor: isForBrowser ? visitor : {} };
};
