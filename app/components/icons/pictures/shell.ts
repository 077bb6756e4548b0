import {
  black,
  blue,
  brand,
  dim,
  green,
  grey,
  on,
  orange,
  type Pictures,
  pale,
  red,
  truck,
  white,
  yellow,
} from '../parts.ts';

export const shell = {
  // Home dashboard, drawer and notifications
  AllTrips: [44, ...truck(blue, yellow), ['format-list-bulleted', white, 9, 8, 10.5]],
  ActiveTrips: [44, ...truck(green, yellow), ['play', white, 10, 8, 10.5]],
  TruckLocation: [44, ...truck(pale, yellow, 22, 11, 15), ['map-marker', brand, 15, 12, 7]],
  BellIcon: [24, ['bell', white]],
  NotificationRed: [24, ['bell-ring', red]],
  NotificationRedCircle: [36, ...on(red, 'bell', white)],
  BalanceIcon: [24, ['wallet', dim]],
  FinishedTrip: [24, ['flag-checkered', dim]],
  AddTruck: [24, ['truck-plus', dim]],
  SettingsGrey: [24, ['cog', grey]],
  BlackBorderedDriverIcon: [24, ['account-tie-hat-outline', black]],
  ProfileVerificationWarning: [32, ['account-alert', white]],
  Pointer: [20, ['map-marker-outline', black]],

  // Products and services
  GpsDevice: [44, ['router-wireless', black, 20, 12, 14], ['map-marker', red, 11, 12, 6]],
  Insurance: [44, ['shield-check', green]],
  EngineOil: [44, ['oil', orange]],
  Tire: [44, ['tire', black]],
  GenericProduct: [44, ['package-variant-closed', '#B8651B']],
  TruckBuySellIcon: [
    44,
    ...truck(brand, yellow, 22, 12, 9),
    ['swap-horizontal-bold', blue, 12, 12, 20],
  ],
  GuardianInsuranceLogo: [48, ['tile', '#00539B'], ['alpha-g', white, 34]],
} satisfies Pictures;
