import { Component, lazy, type ReactNode, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { reports } from '#/foundation/api/reports';
import { navigation } from '#/foundation/navigation';
import { NotificationToggleSettings } from '#/foundation/notificationToggles';
import { askServerClock, readLocationVersion, restoreSession, settleIds } from '#/foundation/start';
import { AppEventBus } from '#/platform/AppEventBus';
import { startDeveloperTools } from '#/platform/developerTools';
import { drawAtOnce } from '#/platform/drawAtOnce';
import { loadFonts } from '#/platform/fonts';
import { onLink } from '#/platform/links';
import { hideSplash } from '#/platform/splash';
import { WindowWithBars } from '#/platform/systemBars';
import { AppRouter } from '#/shell/AppRouter';
import { authenticate } from '#/shell/Authentication';
import { taggedTrips } from '#/trips/taggedTrips';

// What lies over the router.
const ModalPriceRangeTrip = lazy(() =>
  import('#/trips/ModalPriceRangeTrip').then((file) => ({ default: file.ModalPriceRangeTrip })),
);
const LocationFileUpdater = lazy(() =>
  import('#/shell/LocationFileUpdater').then((file) => ({ default: file.LocationFileUpdater })),
);
const MoneyNotice = lazy(() =>
  import('#/shell/MoneyNotice').then((file) => ({ default: file.MoneyNotice })),
);
const ModalUpdateNeeded = lazy(() =>
  import('#/components/modals/ModalUpdateNeeded').then((file) => ({
    default: file.ModalUpdateNeeded,
  })),
);

const incoming = () => import('#/shell/IncomingLinks');

/** The first scene has the phone to itself for so long; by then it stands. */
const timeForFirstScene = 1000;
const timeBeforeLinks = 1200;

export class App extends Component {
  state = {
    /** what the router begins with; until it is known there is nothing to draw */
    firstScene: undefined as string | undefined,
    hasStarted: false,
    updatingLocation: false,
    failed: false,
  };
  private endings: (() => void)[] = [];

  static getDerivedStateFromError = () => ({ failed: true });
  componentDidCatch(error: Error) {
    console.warn(error.message);
  }

  private begin = async () => {
    await restoreSession();
    const firstScene = await authenticate();
    drawAtOnce(() => this.setState({ firstScene }));
  };

  componentDidMount() {
    reports.giveWay();
    void this.begin();
    void loadFonts();
    void NotificationToggleSettings();
    void askServerClock();
    void settleIds();
    void readLocationVersion();

    const tags = AppEventBus.addListener('priceRangeTagUpdate', async (tag) => {
      // Kept first: the dialog that tells of it may not stand yet, or not just now.
      await taggedTrips.add(tag);
      AppEventBus.emit('showModal');
    });
    this.endings.push(() => tags.remove());
    const relay = AppEventBus.addListener('updateLocation', (data) =>
      AppEventBus.emit('updateLocationInApp', data),
    );
    this.endings.push(() => relay.remove());

    const links = onLink((link) => void incoming().then((file) => file.followLink(link)));
    const start = setTimeout(() => {
      hideSplash();
      this.setState({ hasStarted: true });
      void incoming().then((file) => file.reportStart());
    }, timeForFirstScene);
    const startLink = setTimeout(
      () => void incoming().then((file) => file.followStartLink()),
      timeBeforeLinks,
    );
    this.endings.push(
      startDeveloperTools({ navigation }),
      () => links.remove(),
      () => clearTimeout(start),
      () => clearTimeout(startLink),
    );
  }

  componentWillUnmount() {
    for (const end of this.endings) end();
  }

  /** Takes the router down while the table of places is replaced; brought back, it begins anew. */
  toggleStackView = (updatingLocation: boolean) => {
    this.setState({ updatingLocation, firstScene: undefined });
    if (!updatingLocation) void this.begin();
  };

  render(): ReactNode {
    if (this.state.failed) return null;
    const { firstScene, hasStarted, updatingLocation } = this.state;
    if (!firstScene && !hasStarted) return null;
    return (
      <WindowWithBars>
        <View style={styles.window}>
          {!updatingLocation && firstScene && <AppRouter firstScene={firstScene} />}
          {hasStarted && (
            <Suspense fallback={null}>
              {!updatingLocation && <ModalPriceRangeTrip />}
              <LocationFileUpdater toggleStackView={this.toggleStackView} />
              <MoneyNotice />
              <ModalUpdateNeeded />
            </Suspense>
          )}
        </View>
      </WindowWithBars>
    );
  }
}

const styles = StyleSheet.create({ window: { flex: 1 } });
