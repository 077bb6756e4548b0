import { View } from 'react-native';
import { globalState } from '#/foundation/globalState';
import { navigation } from '#/foundation/navigation';
import { storage } from '#/foundation/storage';
import { CustomNativeModule } from '#/platform/nativeCompanion';
import { locationServicesOn } from '#/platform/position';
import { hideSplash } from '#/platform/splash';
import { Screen } from '#/shell/Screen';

const splashTime = 1200;

/** The first scene: behind the splash screen it decides between Home and the sign-in. */
export class Authentication extends Screen {
  componentDidMount() {
    globalState.gloabllaunchapp = 1;
    this.getOwnerLocation();
    this.after(splashTime, hideSplash);
    void this.decideRouting();
  }

  /** Outlives the scene: later fixes still tell where the owner is. */
  getOwnerLocation() {
    CustomNativeModule.LocationCallBack(
      () => {},
      async (latitude: number, longitude: number) => {
        if (String(longitude) === '100' || !(await locationServicesOn())) return;
        globalState.ownerlocation = { coords: { latitude, longitude } };
        globalState.locationsource = 'gps';
      },
    );
  }

  async decideRouting() {
    const signedIn = await storage.get('checkUserLoggedIn').catch(() => null);
    // The router may have been taken down meanwhile; its successor decides for itself.
    if (!this.closed) navigation.replace(signedIn === null ? 'Login' : 'ScreenRoute');
  }

  render() {
    return <View style={{ flex: 1 }} />;
  }
}
