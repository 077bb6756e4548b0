const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// A module runs when something of it is first used: the start needs less than half of them.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});
// Escaped, the Bangla texts would take twice as much room.
config.transformer.minifierConfig.output.ascii_only = false;

module.exports = config;
