import { CustomNativeModule } from '#/platform/nativeCompanion';
import { composedEventKey, FB_EVENT } from './platformEvents';

test('a misspelt key does not compile, and an unknown composed key causes a warning', () => {
  const reported = jest.spyOn(CustomNativeModule, 'EventFb');
  const warned = jest.spyOn(console, 'warn').mockImplementation();
  const report = (speed: string) => FB_EVENT(composedEventKey(`Tapping on_${speed}`));
  report('.5x');
  report('5x');
  expect(reported).toHaveBeenCalledTimes(1);
  expect(warned).toHaveBeenCalledTimes(1);
  // @ts-expect-error
  FB_EVENT('Notification Page');
});
