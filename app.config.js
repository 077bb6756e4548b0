const { requiredSettings } = require('./settings.local');

module.exports = ({ config }) => {
  const missing = requiredSettings.filter((name) => !process.env[name]);
  if (missing.length) {
    throw new Error(
      `These settings are missing: ${missing.join(', ')}. Set them for the real back end, or use "npm start" for the local one.`,
    );
  }
  return config;
};
