/** @type {import('jest').Config} */
module.exports = {
  preset: 'jest-expo/android',
  roots: ['<rootDir>/app', '<rootDir>/backend'],
  setupFiles: ['<rootDir>/app/testing/setup.ts'],
  moduleNameMapper: { '^#/(.*)$': '<rootDir>/app/$1' },
  transformIgnorePatterns: [
    'node_modules/(?!((jest-)?react-native|@react-native|expo|@expo|@react-navigation|@noble|hono|@hono|react-native-)|standard-navigation)',
  ],
};
