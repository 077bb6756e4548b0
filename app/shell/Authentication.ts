import { globalState } from '#/foundation/globalState';
import { isSignedIn } from '#/foundation/session';
import { CustomNativeModule } from '#/platform/nativeCompanion';
import { locationServicesOn } from '#/platform/position';
import { loadScreen } from './screens';

const patience = 1000;

/** Later fixes, too, tell where the owner is. */
const getOwnerLocation = () =>
  CustomNativeModule.LocationCallBack(
    () => {},
    async (latitude: number, longitude: number) => {
      if (String(longitude) === '100' || !(await locationServicesOn())) return;
      globalState.ownerlocation = { coords: { latitude, longitude } };
      globalState.locationsource = 'gps';
    },
  );

/** Home for whoever is signed in, the sign-in for everybody else. */
export const decideRouting = async (): Promise<'ScreenRoute' | 'Login'> =>
  (await isSignedIn()) ? 'ScreenRoute' : 'Login';

/** Behind the splash screen: the scene to begin with, once it can be drawn. */
export const authenticate = async () => {
  globalState.gloabllaunchapp = 1;
  void getOwnerLocation();
  const scene = await decideRouting();
  // A browser may have no network to fetch it by, which the router tells.
  const tooLong = new Promise((resolve) => setTimeout(resolve, patience));
  await Promise.race([loadScreen(scene), tooLong]).catch(() => undefined);
  return scene;
};
