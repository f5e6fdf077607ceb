/** Jest runs no `import()`: a part of the app that comes later is required when its turn has come. */
module.exports = ({ template }) => ({
  visitor: {
    Import: ({ parentPath: call }) => {
      const [part] = call.node.arguments;
      call.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${part}))`);
    },
  },
});
