const { cpSync } = require('node:fs');
const path = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');
const { bringPackageFiles } = require('./packageFiles');
const { requiredSettings } = require('./settings.local');

/** The selfie's camera is a page, which a phone finds among the application's own files. */
const withSelfiePage = (config) =>
  withDangerousMod(config, [
    'android',
    (config) => {
      const { projectRoot, platformProjectRoot } = config.modRequest;
      const assets = path.join(platformProjectRoot, 'app/src/main/assets');
      for (const file of ['selfie.html', 'selfie.js']) {
        cpSync(path.join(projectRoot, 'public', file), path.join(assets, file));
      }
      bringPackageFiles(assets, ['face']);
      return config;
    },
  ]);

module.exports = ({ config }) => {
  const missing = requiredSettings.filter((name) => !process.env[name]);
  if (missing.length) {
    throw new Error(
      `These settings are missing: ${missing.join(', ')}. Set them for the real back end, or use "npm start" for the local one.`,
    );
  }
  // With links of these schemes Google and Facebook hand an owner back who has signed in there.
  const clientIds = (name) =>
    [process.env[`EXPO_PUBLIC_${name}_CLIENT_ID`]].filter((id) => id && id !== 'local');
  const scheme = [
    config.scheme,
    ...clientIds('GOOGLE').map((id) => id.split('.').reverse().join('.')),
    ...clientIds('FACEBOOK').map((id) => `fb${id}`),
  ];
  return withSelfiePage({ ...config, scheme });
};
