import { BackHandler, DeviceEventEmitter } from 'react-native';
import { AppEventBus } from './AppEventBus';
import { startBackKey } from './backKey';

it('gives the key to the event bus and never to the navigation library', () => {
  const heard = jest.fn();
  AppEventBus.addListener('BackPressed', () => heard('application'));
  startBackKey();
  BackHandler.addEventListener('hardwareBackPress', () => {
    heard('library');
    return true;
  });
  DeviceEventEmitter.emit('hardwareBackPress');
  expect(heard.mock.calls).toEqual([['application']]);
});
