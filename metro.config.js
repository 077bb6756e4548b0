const { getDefaultConfig } = require('expo/metro-config');
const { planFiles } = require('./browserFiles');

const config = getDefaultConfig(__dirname);
const { transformer, serializer } = config;
// A module runs when something of it is first used: the start needs less than half of them.
transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});
// Escaped, the Bangla texts would take twice as much room.
transformer.minifierConfig.output.ascii_only = false;

// A browser would fetch all kinds of lists at the start, for animated ones that nobody draws.
const animatedLists = /\/Animated(Flat|Section)List$/;
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && animatedLists.test(name)
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform);

const serialize = serializer.customSerializer;
serializer.customSerializer = (entryFile, before, graph, options) => {
  if (options.serializerOptions?.splitChunks) {
    options.serializerOptions.chunkingStrategy = 'granular';
    planFiles(graph, entryFile);
    // When something throws, as style sheets do at the start, a browser reads the running script once more.
    // So the application runs when its large script has ended.
    options.getRunModuleStatement = (id, prefix) => `queueMicrotask(() => ${prefix}__r(${id}));`;
  }
  return serialize(entryFile, before, graph, options);
};

module.exports = config;
