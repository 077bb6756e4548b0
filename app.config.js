const { requiredSettings } = require('./settings.local');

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
  return { ...config, scheme };
};
