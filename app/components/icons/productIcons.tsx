import { Dimensions, type StyleProp, type ViewStyle } from 'react-native';
import { EngineOil, GenericProduct, GpsDevice, Insurance, Tire, TruckBuySellIcon } from './Icons';

const pictures: Record<string, typeof GenericProduct> = {
  'gps device': GpsDevice,
  insurance: Insurance,
  'engine oil': EngineOil,
  tire: Tire,
  'truck buy sell': TruckBuySellIcon,
};

const usualSize = Math.round(Math.trunc(Dimensions.get('window').width) * 0.1111);

export const getProductOrServiceIcon = (
  { productType }: { productType?: string },
  size = usualSize,
  style?: StyleProp<ViewStyle>,
) => {
  const Picture = pictures[productType ?? ''] ?? GenericProduct;
  return <Picture width={size} height={size} style={style} />;
};
