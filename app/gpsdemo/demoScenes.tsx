import type { ComponentType } from 'react';
import { GpsTrackerLandingPage } from '#/gps/GpsTrackerLandingPage';
import { GpsActiveMap } from '#/gps/live/GpsActiveMap';
import { demoSource } from './demoSource';

/** The screen of the real tracker, with the sample trucks in it. */
const demoOf = (Screen: ComponentType<any>) => (parameters: object) => (
  <Screen {...parameters} source={demoSource} />
);

export const GpsTrackerLandingPageDemo = demoOf(GpsTrackerLandingPage);
export const GpsActiveMapDemo = demoOf(GpsActiveMap);
