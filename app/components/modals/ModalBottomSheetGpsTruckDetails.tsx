import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { BadgeRoundedGps } from '#/components/badges/Badges';
import { ButtonSmall } from '#/components/buttons/Buttons';
import {
  CloseIconBlack,
  GpsTruckIcon,
  IgnitionOff,
  IgnitionOn,
  SpeedMeter,
} from '#/components/icons/Icons';
import { Settings } from '#/components/theme/Settings';
import { H2, H5, H6, TextPrimary } from '#/components/typography/Typography';
import { i18n } from '#/foundation/i18n';
import { getNumbersFromString } from '#/foundation/numbers';
import { truckTypeToTruckNameConvert } from '#/foundation/truckCategories';
import { BottomSheet } from './BottomSheet';
import { sheetStyle } from './BottomSheetStyles';
import {
  GpsFeatureView,
  GSMNetworkStatus,
  type TotalDistance,
  TotalDistanceShow,
} from './GpsStatusWidgets';
import { SheetHeader } from './SheetHeader';

interface Props {
  modalGpsTruckDetailsVisibility?: boolean;
  onPressCloseIcon?: () => void;
  onPressFullComponent?: () => void;
  /** lets the back key call `hideModalPrimary` */
  closeIcon?: boolean | number;
  hideModalPrimary?: () => void;
  badgeText?: string;
  engineOffTime?: string | null;
  gpsTracking?: number | string | null;
  gsmStrength?: number | string | null;
  packageType?: string | null;
  truckNumber?: string | null;
  truckModel?: string | null;
  truckType?: number | string | null;
  truckSpeed?: number | string | null;
  daysMileage?: number | string | null;
  lastMileageCalculationTime?: string | null;
  ignition?: string;
  lastUpdate?: string | null;
}

/** The live figures of one truck on the map. */
export const ModalBottomSheetGpsTruckDetails = (props: Props) => {
  const distance = useRef<TotalDistance>(null);
  const closeTooltip = () => {
    if (distance.current?.tooltipStatus) distance.current.onPressChange();
  };
  const touch = { onStartShouldSetResponder: () => true, onResponderRelease: closeTooltip };
  const tile = { currentPlan: props.packageType, viewPosition: styles.tile };
  const Ignition = props.ignition === 'বন্ধ' ? IgnitionOff : IgnitionOn;
  return (
    <BottomSheet
      visible={props.modalGpsTruckDetailsVisibility}
      onClose={props.onPressCloseIcon}
      onBack={(props.closeIcon && props.hideModalPrimary) || null}
      header={
        <View style={styles.header} {...touch}>
          <View style={styles.status}>
            <BadgeRoundedGps badgeText={props.badgeText} leftIcon={props.badgeText} />
            {props.badgeText === 'inactive' && props.engineOffTime != null && (
              <TextPrimary textTitle={`${props.engineOffTime} থেকে`} textStyle={styles.since} />
            )}
          </View>
          <GpsFeatureView status={props.gpsTracking} {...tile} />
          <GSMNetworkStatus status={props.gsmStrength} {...tile} />
          <SheetHeader
            closeIcon={<CloseIconBlack width={14} height={14} />}
            onPressClose={props.onPressCloseIcon}
          />
        </View>
      }
      style={sheetStyle.modalContainer}
    >
      <View {...touch}>
        <View style={styles.truck}>
          <GpsTruckIcon width={44} height={35} />
          <View style={styles.truckTexts}>
            <H5 textTitle={props.truckNumber} textStyle={styles.truckNumber} />
            <H6
              textTitle={`${props.truckModel ?? ''}${truckTypeToTruckNameConvert(props.truckType)}`}
              textStyle={styles.grey}
            />
          </View>
          <View style={styles.trackPlace}>
            <ButtonSmall
              buttonTitle="ট্র্যাক করুন"
              onPressIn={props.onPressFullComponent}
              backgroundColor={Settings.colorPrimary}
              textColor={Settings.colorWhite}
              iconSource={
                <View style={styles.ring}>
                  <View style={styles.dot} />
                </View>
              }
              buttonStyle={styles.track}
            />
          </View>
        </View>
        <View style={styles.figures}>
          <View style={styles.figure}>
            <View style={styles.speed}>
              <SpeedMeter width={13} height={18} />
              <H2
                textTitle={getNumbersFromString(Math.trunc(Number(props.truckSpeed ?? Number.NaN)))}
                textStyle={styles.speedText}
              />
            </View>
            <TextPrimary
              textTitle={i18n('speed_per_kilo')}
              textStyle={[styles.grey, styles.caption]}
            />
          </View>
          <TotalDistanceShow
            key={props.daysMileage}
            ref={distance}
            currentDistance={props.daysMileage}
            lastStopTime={props.lastMileageCalculationTime}
            currentPlan={props.packageType}
            viewPosition={styles.distance}
          />
          <View style={styles.figure}>
            <View style={styles.ignition}>
              <Ignition width={30} height={29} />
            </View>
            <TextPrimary textTitle="ইগনিশন" textStyle={styles.grey} />
          </View>
        </View>
        <View style={styles.lastUpdate}>
          {props.lastUpdate ? (
            <TextPrimary textTitle={`লাস্ট আপডেটঃ ${props.lastUpdate}`} textStyle={styles.grey} />
          ) : null}
        </View>
      </View>
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: 20,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: Settings.colorBorderGray,
  },
  status: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  since: { flexShrink: 1, color: Settings.colorTheme },
  tile: { marginStart: 10 },
  truck: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    rowGap: 8,
    paddingHorizontal: 20,
    paddingVertical: 12,
  },
  // Where texts are large the button goes below, before a number is broken into pieces.
  truckTexts: { flex: 1, minWidth: 110, marginHorizontal: 10 },
  trackPlace: { marginStart: 'auto' },
  truckNumber: { fontWeight: 'bold', color: Settings.colorBlack },
  grey: { color: Settings.colorGreyDark },
  track: { minWidth: 82 },
  ring: {
    width: 12,
    height: 12,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: Settings.colorWhite,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: Settings.colorWhite },
  figures: {
    flexDirection: 'row',
    gap: 8,
    paddingHorizontal: 10,
    // The distance's tooltip hangs over what follows.
    zIndex: 1,
  },
  figure: { flex: 1, alignItems: 'center' },
  distance: { flex: 1.4 },
  speed: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  caption: { textAlign: 'center' },
  speedText: { fontSize: 22, fontWeight: 'bold', color: Settings.colorBlack },
  ignition: { minHeight: 35, justifyContent: 'center' },
  lastUpdate: { minHeight: 52, paddingTop: 12, paddingBottom: 20, paddingHorizontal: 20 },
});
