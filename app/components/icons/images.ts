import type { ImageSourcePropType } from 'react-native';

export const TruckIcon: ImageSourcePropType = require('#/assets/GpsTracker/truckIcon7Feet1Ton.png');
export const TruckImage: ImageSourcePropType = require('#/assets/Brokerage/truck_image.png');
export const RightSubmitArrow: ImageSourcePropType = require('#/assets/truckBuySell/rightSubmitArrow.png');
