import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { BadgeRoundedGps } from '#/components/badges/Badges';
import { PressArea } from '#/components/buttons/PressArea';
import {
  GpsTruckIcon,
  GpsWarning,
  IgnitionOff,
  IgnitionOn,
  ShareLogoRoundBackground,
} from '#/components/icons/Icons';
import {
  GpsFeatureView,
  GSMNetworkStatus,
  type TotalDistance,
  TotalDistanceShow,
} from '#/components/modals/GpsStatusWidgets';
import { Settings } from '#/components/theme/Settings';
import { H2, H5, H6, TextPrimary } from '#/components/typography/Typography';
import { getGpsTrackerIgnitionStatus } from '#/foundation/gpsHelpers';
import { i18n } from '#/foundation/i18n';
import { getNumbersFromString } from '#/foundation/numbers';
import { checkDumpTruck, truckTypeToTruckNameConvert } from '#/foundation/truckCategories';
import { isLocked } from '../lock/engineLock';
import type { GpsTruckView } from '../records';

/** Rounded, and nothing while the truck stands. */
const speedOf = ({ truckStatus, truckSpeed }: GpsTruckView) =>
  truckStatus === 'inactive' ? 0 : Math.round(Number(truckSpeed) || 0);

const Warning = ({ text }: { text: string }) => (
  <View style={styles.warning}>
    <GpsWarning width={16} height={16} />
    <H6 textTitle={text} textStyle={styles.warningText} />
  </View>
);

/** What a truck does just now. */
export const LiveTruckHeader = ({
  truck,
  isBrief,
  distance,
  onShare,
  onHeight,
}: {
  truck: GpsTruckView;
  /** without which truck it is */
  isBrief?: boolean;
  distance?: Ref<TotalDistance>;
  onShare: () => void;
  /** how much all of it takes */
  onHeight?: (height: number) => void;
}) => {
  const { truckStatus, engineStatus, engineOffTime, packageType, lastUpdate } = truck;
  const isInactive = truckStatus === 'inactive';
  const isRemoved = engineStatus === 'device_removed';
  const Ignition = getGpsTrackerIgnitionStatus(engineStatus) === 'বন্ধ' ? IgnitionOff : IgnitionOn;
  const tile = { currentPlan: packageType, viewPosition: styles.tile };
  return (
    <View
      onLayout={({ nativeEvent }) => !isBrief && onHeight?.(nativeEvent.layout.height)}
      style={styles.header}
    >
      {!isBrief && (
        <>
          <View style={styles.row}>
            <View style={styles.status}>
              <BadgeRoundedGps badgeText={truckStatus} leftIcon={truckStatus} />
              {isInactive && engineOffTime && (
                <TextPrimary textTitle={`${engineOffTime} থেকে`} textStyle={styles.since} />
              )}
            </View>
            <GpsFeatureView status={truck.gpsTracking} {...tile} />
            <GSMNetworkStatus status={truck.gsmStrength} {...tile} />
          </View>
          <View style={styles.row}>
            <GpsTruckIcon width={36} height={29} />
            <View style={styles.names}>
              <H5 textTitle={truck.truckNumber} textStyle={styles.number} />
              <H6
                textTitle={`${truck.truckModel ?? ''}${truckTypeToTruckNameConvert(truck.truckType)}${checkDumpTruck(truck.truckType)}`}
                textStyle={styles.grey}
              />
            </View>
            <PressArea onPress={onShare} style={styles.share}>
              <ShareLogoRoundBackground width={24} height={24} />
              <TextPrimary textTitle={i18n('Share_Location')} textStyle={styles.blue} />
            </PressArea>
          </View>
        </>
      )}
      <View style={[styles.row, styles.figures]}>
        <View style={styles.figure}>
          <H2 textTitle={getNumbersFromString(speedOf(truck))} textStyle={styles.speed} />
          <TextPrimary textTitle={i18n('speed_per_kilo')} textStyle={styles.caption} />
        </View>
        <TotalDistanceShow
          ref={distance}
          currentDistance={truck.daysMileage}
          lastStopTime={truck.lastMileageCalculationTime}
          currentPlan={packageType}
          viewPosition={styles.distance}
        />
        <View style={styles.figure}>
          <Ignition width={30} height={29} />
          <TextPrimary textTitle="ইগনিশন" textStyle={styles.caption} />
        </View>
      </View>
      {isInactive && isRemoved && <Warning text={i18n('Gps_Device_Removed')} />}
      {isLocked(truck.engineLocked) && !isRemoved && (
        <Warning text={i18n('Gps_Device_Engine_Locked')} />
      )}
      {!!lastUpdate && (
        <TextPrimary textTitle={`${i18n('Last_Update:')}${lastUpdate}`} textStyle={styles.grey} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  // Low enough for a small phone to show the speed while the sheet is half open.
  header: { gap: 6, paddingHorizontal: 16, paddingBottom: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  status: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  since: { flexShrink: 1, color: Settings.colorTheme },
  tile: { marginStart: 4 },
  names: { flex: 1 },
  number: { fontWeight: 'bold', color: Settings.colorBlack },
  grey: { color: Settings.colorGreyDark },
  caption: { textAlign: 'center', color: Settings.colorGreyDark },
  share: { alignItems: 'center', maxWidth: '28%', minHeight: 44, justifyContent: 'center' },
  blue: { textAlign: 'center', color: Settings.colorPrimary },
  // The distance's tooltip hangs over what follows.
  figures: { zIndex: 1 },
  figure: { flex: 1, alignItems: 'center' },
  distance: { flex: 1.4 },
  speed: { fontSize: 22, fontWeight: 'bold', color: Settings.colorBlack },
  warning: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  warningText: { color: Settings.colorRedWarning },
});
