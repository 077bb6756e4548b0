import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { usePressLock } from '#/components/buttons/usePressLock';
import { Pointer, TruckBuySellIcon } from '#/components/icons/Icons';
import { Settings } from '#/components/theme/Settings';
import { H4, H5, TextPrimary } from '#/components/typography/Typography';
import { currencyFormatter, millageFormatter } from '#/foundation/numbers';
import { converterProductSizetoBanglaText } from '#/foundation/truckCategories';
import type { TruckSellPostSummary } from './records';

const placeOf = ({ location_text_bn, location_text }: TruckSellPostSummary) =>
  (location_text_bn || location_text || '').split(',')[0].trim();

const factsOf = ({ model, size, mileage }: TruckSellPostSummary) =>
  [model, converterProductSizetoBanglaText(size), millageFormatter(mileage)].filter(Boolean);

/** A picture of a truck, or a drawing in its place. */
export const TruckPicture = ({
  url,
  width = '100%',
  height,
}: {
  url?: string | null;
  width?: number | '100%';
  height: number;
}) => {
  const [isBroken, setBroken] = useState(false);
  return (
    <View style={[styles.picture, { width, height }]}>
      {url && !isBroken ? (
        <Image
          source={{ uri: url }}
          style={StyleSheet.absoluteFill}
          resizeMode="cover"
          onError={() => setBroken(true)}
        />
      ) : (
        <TruckBuySellIcon width={height / 2} height={height / 2} />
      )}
    </View>
  );
};

/** A truck on sale, in the lists of all. */
export const CardTruckBuySell = ({
  post,
  onPressCard,
}: {
  post: TruckSellPostSummary;
  onPressCard: (post: TruckSellPostSummary) => void;
}) => {
  const { run } = usePressLock(1000);
  return (
    <PressArea
      onPress={() => run(() => onPressCard(post))}
      accessibilityRole="link"
      style={styles.card}
    >
      <TruckPicture url={post.image} height={180} />
      <View style={styles.texts}>
        {!!post.title && <H5 textTitle={post.title} textStyle={styles.title} />}
        <H4 textTitle={`৳${currencyFormatter(post.price ?? 0)}`} textStyle={styles.price} />
        <View style={styles.line}>
          <TextPrimary textTitle={factsOf(post).join(' | ')} textStyle={styles.facts} />
          <Pointer width={14} height={14} />
          <TextPrimary textTitle={placeOf(post)} textStyle={styles.place} />
        </View>
      </View>
    </PressArea>
  );
};

const styles = StyleSheet.create({
  picture: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: Settings.backgroundGray,
  },
  card: { marginHorizontal: 16, marginBottom: 14, backgroundColor: Settings.colorWhite },
  texts: { gap: 4, padding: 12 },
  title: { fontWeight: 'bold', color: Settings.colorBlack },
  price: { fontWeight: 'bold', color: Settings.colorPrimary },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  facts: { flex: 2, color: Settings.colorGreyDark },
  place: { flexShrink: 1, maxWidth: '33%', color: Settings.colorBlack },
});
