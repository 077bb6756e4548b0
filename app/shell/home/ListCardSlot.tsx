import { memo, type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CardSlot, CardSlotSmall } from '#/components/cards/SlotTiles';
import { ActiveTrips, AllTrips, TruckLocation } from '#/components/icons/Icons';
import { getProductOrServiceIcon } from '#/components/icons/productIcons';
import { AnalyticsService } from '#/foundation/analytics/AnalyticsService';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import type { ProductServiceItem } from '#/foundation/records';

const trips = [
  {
    title: 'All_Trips',
    Icon: AllTrips,
    scene: 'HomeAllTrips',
    event: 'All trips click',
    label: 'on press all trips',
  },
  {
    title: 'Active_Trips',
    Icon: ActiveTrips,
    scene: 'HomeActiveTrips',
    event: 'Active trips click',
    label: 'on press active trips',
  },
  {
    title: 'Truck_Location',
    Icon: TruckLocation,
    scene: 'GpsTrackerLandingPage',
    event: 'Truck er obosthan',
    label: 'on press truck er obosthan',
  },
] as const;

const goToDetails = ({ scene, event, label }: (typeof trips)[number]) => {
  FB_EVENT(event);
  AnalyticsService.Analytics('Home', label, 'success');
  navigation.push(scene);
};

/** The ways to the trip board, the trips under way and the trucks on the map. */
export const TripSlots = memo(({ activeTripCounter }: { activeTripCounter: number }) => {
  const size = Math.round(useWindowDimensions().width * 0.1389);
  return (
    <View style={styles.row}>
      {trips.map((trip) => (
        <CardSlot
          key={trip.scene}
          icon={<trip.Icon width={size} height={size} />}
          title={i18n(trip.title)}
          counter={trip.scene === 'HomeActiveTrips' ? activeTripCounter : undefined}
          onPress={() => goToDetails(trip)}
        />
      ))}
    </View>
  );
});

/** How wide one of so many products is drawn. */
export const productTileWidth = (count: number, window: number) => {
  let columns = Math.min(count, 4);
  if (count === 1 || (count < 4 && window > 450)) columns = 3;
  return (window - 0.0411 * window) / columns - 0.02861 * window;
};

interface ProductSlotsProps {
  products: ProductServiceItem[];
  /** The tile takes no further press until this is done. */
  onPressProduct: (product: ProductServiceItem) => Promise<void>;
}

export const ProductSlots = memo(({ products, onPressProduct }: ProductSlotsProps): ReactNode => {
  const window = Math.round(useWindowDimensions().width);
  const [busy, setBusy] = useState<string[]>([]);
  const width = productTileWidth(products.length, window);

  const press = async (product: ProductServiceItem) => {
    const { productType } = product;
    setBusy((before) => [...before, productType]);
    await onPressProduct(product);
    setBusy((before) => before.filter((type) => type !== productType));
  };

  return (
    <View style={styles.row}>
      {products.map((product, index) => (
        <CardSlotSmall
          key={product.productType}
          index={index}
          icon={getProductOrServiceIcon(product, Math.round(0.5263 * width))}
          title={product.title}
          titleStyle={width > 170 && styles.largerTitle}
          cardWidth={width}
          animation="slideInUp"
          delay={100 * (index + 1)}
          disableOpacity={busy.includes(product.productType)}
          onPress={() => press(product)}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: '2.05%' },
  largerTitle: { fontSize: 12, lineHeight: 18 },
});
