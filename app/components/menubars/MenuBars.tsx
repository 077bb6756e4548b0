import type { ReactNode, Ref } from 'react';
import {
  Dimensions,
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { usePressLock } from '#/components/buttons/usePressLock';
import {
  BackIconWhite,
  BlackEllipse,
  DropdownIcon,
  GreenEllipse,
  RedEllipse,
  YellowEllipse,
} from '#/components/icons/Icons';
import { DropMenu } from '#/components/inputs/DropMenu';
import { InputTextLarge } from '#/components/inputs/TextInputs';
import { Settings } from '#/components/theme/Settings';
import { Showcase } from '#/components/typography/Showcase';
import { H5 } from '#/components/typography/Typography';
import { globalState } from '#/foundation/globalState';
import { MenuTripNotification } from './MenuTripNotification';
import { menubarStyle, TopBar, type TopBarProps } from './TopBar';

export { MenuTripNotification };

interface MenuBarProps extends TopBarProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  middleIcon?: ReactNode;
  middleStyle?: StyleProp<ViewStyle>;
  optionalTitle?: string;
  optionalStyle?: StyleProp<TextStyle>;
  rightIconWithTitle?: ReactNode;
  rightIconWithTitlePress?: () => void;
  rightIconWithTitleStyle?: StyleProp<ViewStyle>;
}

export function MenuBar({
  title,
  titleStyle,
  middleIcon,
  middleStyle,
  optionalTitle,
  optionalStyle,
  rightIconWithTitle,
  rightIconWithTitlePress,
  rightIconWithTitleStyle,
  ...bar
}: MenuBarProps) {
  const { run } = usePressLock(1000);
  return (
    <TopBar
      {...bar}
      lock={1000}
      reportsBack
      end={
        rightIconWithTitle && (
          <PressArea
            atTouchDown
            onPress={() => run(rightIconWithTitlePress)}
            underlayColor={bar.underlayColorRight}
            style={[menubarStyle.rightIconWithTitle, rightIconWithTitleStyle]}
          >
            {rightIconWithTitle}
          </PressArea>
        )
      }
    >
      {(middleIcon || title) && (
        <View
          style={[
            menubarStyle.middleside,
            !bar.leftIcon && !middleIcon && styles.titleAtEdge,
            optionalTitle && styles.titles,
            middleStyle,
          ]}
          {...(!middleIcon && { accessible: true, accessibilityRole: 'header' })}
        >
          {middleIcon ?? <H5 textTitle={title} textStyle={[styles.title, titleStyle]} />}
          {optionalTitle && (
            <H5 textTitle={optionalTitle} textStyle={[styles.optionalTitle, optionalStyle]} />
          )}
        </View>
      )}
    </TopBar>
  );
}

interface TrackedTruck {
  truck_id?: string | number;
  truck_no: string;
  imei_id?: string;
}

const statusDots: Record<string, typeof GreenEllipse> = {
  active: GreenEllipse,
  inactive: RedEllipse,
  expired: YellowEllipse,
  new: BlackEllipse,
};

export function MenuBarDropDown({
  truckNumber,
  selectDropDown,
  ...bar
}: TopBarProps & {
  truckNumber?: string;
  selectDropDown: (truck: TrackedTruck) => void;
}) {
  const trucks: any[] = globalState.globalTruckNumberList;
  return (
    <TopBar {...bar} lock={2000} reportsBack>
      <DropMenu<TrackedTruck>
        data={trucks}
        gap={4}
        style={styles.selector}
        rowStyle={styles.truckRow}
        isSelected={(truck) => truck.truck_no === truckNumber}
        onSelect={selectDropDown}
        renderRow={({ truck_no }, index) => {
          const tracked = globalState.globalTruckNumberWithStatusList[index];
          const Dot = tracked?.truckNo === truck_no && statusDots[tracked.status];
          return (
            <>
              {Dot && <Dot width={15} height={15} />}
              <H5
                textTitle={truck_no}
                textStyle={[styles.truck, truck_no === truckNumber && styles.shownTruck]}
              />
            </>
          );
        }}
      >
        <H5 textTitle={truckNumber} textStyle={styles.selected} />
        <DropdownIcon />
      </DropMenu>
    </TopBar>
  );
}

export const MenuBarWithInput = ({
  inputRef,
  placeholder,
  inputValue,
  onChangeText,
  onFocusInput,
  onBlurInput,
  ...bar
}: TopBarProps & {
  inputRef?: Ref<TextInputInstance>;
  placeholder?: string;
  inputValue?: string;
  onChangeText?: (text: string) => void;
  onFocusInput?: () => void;
  onBlurInput?: () => void;
}) => (
  <TopBar
    {...bar}
    lock={2000}
    reportsBack
    barStyle={styles.column}
    leftBase={styles.backRow}
    rightBase={styles.underField}
  >
    <InputTextLarge
      inputRef={inputRef}
      placeholder={placeholder}
      value={inputValue}
      onChangeText={onChangeText}
      onFocus={onFocusInput}
      onBlur={onBlurInput}
      Style={styles.search}
    />
  </TopBar>
);

export const MenuBarWithProgressBar = ({
  progress,
  ...bar
}: TopBarProps & { progress: number }) => (
  <TopBar {...bar} lock={2000} rightBase={styles.inset}>
    <View style={[styles.progressArea, bar.leftIcon ? { width: '70%' } : { flex: 1 }]}>
      <View
        style={styles.track}
        accessible
        accessibilityRole="progressbar"
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(progress * 100)}
      >
        <View style={[styles.done, { width: `${progress * 100}%` }]} />
      </View>
    </View>
  </TopBar>
);

export const MenuBarsShowing = () => (
  <Showcase title="MenuBars Showing">
    <MenuTripNotification />
    <MenuBar leftIcon={<BackIconWhite />} title="hello" />
  </Showcase>
);

const styles = StyleSheet.create({
  titleAtEdge: { paddingStart: 16 },
  titles: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start' },
  title: { color: Settings.colorWhite },
  optionalTitle: { marginStart: 5, color: Settings.colorWhiteOpacity50 },
  selector: {
    width: '50%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Settings.colorTheme,
  },
  selected: { flexShrink: 1, fontWeight: 'bold', color: Settings.colorWhite },
  truckRow: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
  truck: { flex: 1, marginStart: 8, fontWeight: 'bold', color: Settings.colorBlackOpacity50 },
  shownTruck: { color: Settings.colorBlack },
  column: { flexDirection: 'column', minHeight: 85 },
  backRow: { height: 40, alignItems: 'flex-start', paddingStart: 12 },
  underField: { width: 60 },
  search: {
    width: '91.11%',
    height: 36,
    borderWidth: 0,
    backgroundColor: Settings.colorGrayBackground,
    fontSize: 14,
    lineHeight: 21,
    color: Settings.colorBlackOpacity87,
    paddingStart: 12,
  },
  inset: { paddingEnd: 16 },
  progressArea: { alignItems: 'center', justifyContent: 'center' },
  track: {
    width: Math.round(Dimensions.get('window').width / 2),
    height: 5,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: Settings.colorGrayLighter,
  },
  done: { height: '100%', backgroundColor: Settings.colorBlue },
});
