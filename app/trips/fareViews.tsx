import { StyleSheet, View } from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { CustomButton } from '#/components/buttons/SpecialButtons';
import { usePressLock } from '#/components/buttons/usePressLock';
import { ArrowRightGrey, ListIcon } from '#/components/icons/Icons';
import {
  AdditionalServiceList,
  type AdditionalServiceRecord,
} from '#/components/services/AdditionalServices';
import { Settings } from '#/components/theme/Settings';
import { H6 } from '#/components/typography/Typography';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { getNumbersFromString } from '#/foundation/numbers';
import type { TripRecord } from '#/foundation/records';
import { hasInvoice, invoiceParams } from './fares';

/** Nothing where there is no amount: a bare "৳" would read as a price of nothing. */
export const taka = (amount: unknown): string => {
  const digits = getNumbersFromString(amount);
  return digits ? `৳${digits}` : '';
};

interface RowProps {
  title: string;
  amount: unknown;
  bold?: boolean;
}
export const FareRow = ({ title, amount, bold }: RowProps) => (
  <View style={styles.row}>
    <H6 textTitle={title} textStyle={[styles.title, bold && styles.bold]} />
    <H6 textTitle={taka(amount)} textStyle={[styles.black, bold && styles.bold]} />
  </View>
);

export const TotalRow = ({ amount }: { amount: unknown }) => (
  <FareRow title={i18n('Tripfinishpage_Total_fare')} amount={amount} bold />
);

interface BlockProps {
  services: AdditionalServiceRecord[];
  /** the kind that decides whether the services show their rates */
  tripType?: string;
  tripCategory?: string;
  /** Without the two amounts the services stand alone. */
  fare?: unknown;
  total?: unknown;
  /** The amounts also concern trips without services. */
  always?: boolean;
}
/** The fare, what the services add to it, and both together. */
export const FareBlock = ({ services, tripType, tripCategory, fare, total, always }: BlockProps) =>
  (always || services.length > 0) && (
    <View style={styles.block}>
      {fare !== undefined && <FareRow title={i18n('Fare')} amount={fare} />}
      {services.length > 0 && (
        <>
          <H6 textTitle={i18n('Additional_Services')} textStyle={styles.heading} />
          <AdditionalServiceList
            additionalServiceArray={services}
            tripType={tripType}
            tripCategory={tripCategory}
          />
        </>
      )}
      {total !== undefined && <TotalRow amount={total} />}
    </View>
  );

/** The bar at the foot of a trip that leads to the breakdown of its fare. */
export const FareBar = ({ total, onPress }: { total: unknown; onPress: () => void }) => {
  const { locked, run } = usePressLock(2000);
  return (
    <PressArea onPress={() => run(onPress)} disabled={locked} style={[styles.row, styles.bar]}>
      <ListIcon width={22} height={22} />
      <H6
        textTitle={i18n('Tripfinishpage_Total_fare')}
        textStyle={[styles.title, styles.bold, styles.grow]}
      />
      <H6 textTitle={taka(total) || '৳'} textStyle={styles.total} />
    </PressArea>
  );
};

interface InvoiceButtonProps {
  trip: TripRecord;
  /** where the trip alone doesn't make the invoice */
  onPress?: () => void;
  /** The kind of trip always has one. */
  always?: boolean;
}
/** Only for trips whose customer pays the owner himself. */
export const InvoiceButton = ({
  trip,
  onPress = () => navigation.push('Invoice', invoiceParams(trip)),
  always,
}: InvoiceButtonProps) =>
  (always || hasInvoice(trip)) && (
    <CustomButton
      buttonTitle={i18n('Check_Invoice')}
      iconRight={<ArrowRightGrey />}
      onPress={onPress}
    />
  );

const styles = StyleSheet.create({
  black: { color: Settings.colorBlack },
  heading: { color: Settings.colorBlackOpacity64 },
  bold: { fontWeight: 'bold' },
  grow: { flex: 1 },
  block: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  title: { flexShrink: 1, color: Settings.colorBlack },
  bar: {
    minHeight: 48,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: Settings.colorGrayLightest,
    backgroundColor: Settings.colorWhite,
  },
  total: { fontSize: 18, lineHeight: 27, fontWeight: 'bold', color: Settings.colorOrange },
});
