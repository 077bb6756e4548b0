import { NativeModules } from 'react-native';
import { CustomNativeModule, NotificationSettingsModule } from './nativeCompanion';

afterEach(() => {
  delete NativeModules.CustomNativeModule;
  delete NativeModules.NotificationSettingsModule;
});

it('is silent where the host application brings no companion', () => {
  expect(CustomNativeModule.resetJwt()).toBeUndefined();
});

it("hands the call to the host application's companion", () => {
  const setDeviceId = jest.fn();
  NativeModules.CustomNativeModule = { setDeviceId };
  CustomNativeModule.setDeviceId('a1');
  expect(setDeviceId).toHaveBeenCalledWith('a1');
});

it('keeps the failures of a companion from its callers', async () => {
  const fail = () => {
    throw new Error('native');
  };
  NativeModules.CustomNativeModule = { resetJwt: fail };
  NativeModules.NotificationSettingsModule = { areNotificationsEnabled: async () => fail() };
  expect(() => CustomNativeModule.resetJwt()).not.toThrow();
  await expect(NotificationSettingsModule.areNotificationsEnabled()).resolves.toBeUndefined();
});
