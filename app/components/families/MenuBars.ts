export * from '../menubars/MenuBars';
export { MenuTripNotification } from '../menubars/MenuTripNotification';
