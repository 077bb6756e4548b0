import { navigation } from '#/foundation/navigation';

const landingPage = 'GpsTrackerLandingPage';

/** Back to the trucks that are shared, which load again by themselves. */
export const returnToSharedTrucks = () => {
  const params = { redirectToPageName: 'shared', loadingModalVisibility: false };
  if (navigation.routes().some(({ name }) => name === landingPage)) {
    navigation.popTo(landingPage, params);
  } else navigation.replace(landingPage, params);
};
