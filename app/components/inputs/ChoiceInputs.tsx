import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import {
  type DimensionValue,
  type HostInstance,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { BadgeRounded } from '#/components/badges/Badges';
import { PressArea, type PressAreaProps } from '#/components/buttons/PressArea';
import {
  CheckBoxActive,
  CheckBoxInactive,
  CheckedBoxBlue,
  Down,
  RadioActive,
  RadioInactive,
} from '#/components/icons/Icons';
import { Settings } from '#/components/theme/Settings';
import { H5, H6 } from '#/components/typography/Typography';
import { useChosenRow } from '#/components/views/ChoiceScroll';
import { DropMenu } from './DropMenu';

export const RadioRow = ({ checked, ...props }: PressAreaProps & { checked: boolean }) => (
  <PressArea
    ref={useChosenRow(checked)}
    accessibilityRole="radio"
    aria-checked={checked}
    {...props}
  />
);

interface RingProps {
  size: number;
  checked: boolean;
  color: string;
  borderWidth: number;
}

/** A radio mark in a size of the caller's. */
const Ring = ({ size, checked, color, borderWidth }: RingProps) => (
  <View
    style={[
      styles.ring,
      { width: size, height: size, borderRadius: size / 2, borderColor: color, borderWidth },
    ]}
  >
    {checked && (
      <View style={[styles.dot, { width: size - 10, height: size - 10, backgroundColor: color }]} />
    )}
  </View>
);

const RadioMark = ({ checked }: { checked: boolean }) =>
  checked ? <RadioActive /> : <RadioInactive />;

interface InputChooseRadioTextProps {
  Options?: readonly string[];
  selected?: string | null;
  selectoption?: (option: string) => void;
  hideError?: () => void;
  closemodal?: () => void;
  radioHeight?: number;
  buttonflex?: number;
  textflex?: number;
  gapbetweenbuttontext?: DimensionValue;
  textStyle?: StyleProp<TextStyle>;
  boxbottomtoppadding?: number;
  hasborder?: boolean;
  borderwidth?: number;
}

export function InputChooseRadioText({
  Options = [],
  selected,
  selectoption,
  hideError,
  closemodal,
  radioHeight = 21,
  buttonflex = 51,
  textflex = 269,
  gapbetweenbuttontext,
  textStyle,
  boxbottomtoppadding = 9,
  hasborder,
  borderwidth,
}: InputChooseRadioTextProps) {
  const [pressed, setPressed] = useState<number>();
  return (
    <View accessibilityRole="radiogroup">
      {Options.map((option, position) => {
        const checked = option === selected || position === pressed;
        return (
          <View key={position}>
            <RadioRow
              checked={checked}
              pressOpacity={1}
              style={[styles.textRow, { paddingVertical: boxbottomtoppadding }]}
              onPress={() => {
                setPressed(position);
                selectoption?.(option);
                hideError?.();
                closemodal?.();
              }}
            >
              <View style={[styles.ringColumn, { flex: buttonflex }]}>
                <View style={{ marginEnd: gapbetweenbuttontext }}>
                  <Ring
                    size={radioHeight}
                    checked={checked}
                    color={checked ? Settings.colorPrimary : Settings.badgeGray}
                    borderWidth={checked ? 2 : 1}
                  />
                </View>
              </View>
              <View style={{ flex: textflex }}>
                <H6 textTitle={option} textStyle={[textStyle, styles.optionText]} />
              </View>
            </RadioRow>
            {hasborder && <View style={[styles.divider, { borderBottomWidth: borderwidth }]} />}
          </View>
        );
      })}
    </View>
  );
}

/** What a caller gives is followed when it changes; in between, presses count. */
function useFollowed<Value>(given: Value | undefined, start: Value) {
  const [value, setValue] = useState(given ?? start);
  const [seen, setSeen] = useState(given);
  if (seen !== given) {
    setSeen(given);
    setValue(given ?? start);
  }
  return [value, setValue] as const;
}

interface InputRadioButtonPrimaryProps<Item> {
  data?: readonly Item[];
  activeValue?: number | string;
  onValueChange?: (position: string, item: Item) => void;
  radioButtonStyle?: StyleProp<ViewStyle>;
  radioButtonTextStyle?: StyleProp<TextStyle>;
  nestedText?: (item: Item) => ReactNode;
}

export function InputRadioButtonPrimary<Item extends { title?: string }>({
  data = [],
  activeValue,
  onValueChange,
  radioButtonStyle,
  radioButtonTextStyle,
  nestedText,
}: InputRadioButtonPrimaryProps<Item>) {
  const [active, setActive] = useFollowed<number | string>(activeValue, 0);
  return data.map((item, index) => {
    const position = String(index);
    const checked = String(active) === position;
    return (
      <RadioRow
        key={position}
        checked={checked}
        pressOpacity={0.9}
        hitSlop={10}
        style={[styles.plainRow, index > 0 && styles.laterRow, radioButtonStyle]}
        onPress={() => {
          setActive(position);
          onValueChange?.(position, item);
        }}
      >
        <RadioMark checked={checked} />
        {nestedText ? (
          nestedText(item)
        ) : (
          <H5 textTitle={item.title} textStyle={[styles.plainTitle, radioButtonTextStyle]} />
        )}
      </RadioRow>
    );
  });
}

export interface BorderedRadioItem {
  title?: string;
  icon?: ReactNode;
  status?: string;
  statusTitle?: string;
}

interface BorderedLook {
  radioButtonPosition?: 'start' | 'end';
  hideBadge?: boolean;
  titleStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

const badgeColours: Record<string, [fill: string, text: string] | undefined> = {
  new: [Settings.colorYellow, Settings.colorBlack],
  disabled: [Settings.colorBlackOpacity12, Settings.colorBlackOpacity38],
};

export function InputRadioButtonBorderedItem<Item extends BorderedRadioItem>({
  item,
  isActive = false,
  onValueChange,
  radioButtonPosition,
  hideBadge,
  titleStyle,
  containerStyle,
}: BorderedLook & {
  item: Item;
  isActive?: boolean;
  onValueChange?: (item: Item) => void;
}) {
  const disabled = item.status === 'disabled';
  const markFirst = radioButtonPosition === 'start';
  const [fill, color] = badgeColours[item.status ?? ''] ?? [];
  return (
    <RadioRow
      checked={isActive}
      disabled={disabled}
      pressOpacity={0.9}
      onPress={() => onValueChange?.(item)}
      style={[
        styles.borderedRow,
        isActive && { borderColor: Settings.colorPrimary },
        disabled && { opacity: 0.6 },
        containerStyle,
      ]}
    >
      {markFirst && <RadioMark checked={isActive} />}
      <View style={[styles.borderedContent, markFirst && { marginStart: 8 }]}>
        {item.icon && <View style={styles.borderedIcon}>{item.icon}</View>}
        <H5 textTitle={item.title} textStyle={[styles.borderedTitle, titleStyle]} />
        {!hideBadge && (
          <BadgeRounded
            badgeTextTitle={item.statusTitle}
            badgeStyle={[styles.badge, fill && { backgroundColor: fill }]}
            badgeTextStyle={color && { color }}
          />
        )}
      </View>
      {!markFirst && <RadioMark checked={isActive} />}
    </RadioRow>
  );
}

export function InputRadioButtonBordered<Item extends BorderedRadioItem>({
  data = [],
  onValueChange,
  containerStyle,
  ...look
}: BorderedLook & {
  data?: readonly Item[];
  onValueChange?: (position: number) => void;
}) {
  const [active, setActive] = useState(0);
  return data.map((item, position) => (
    <InputRadioButtonBorderedItem
      key={position}
      {...look}
      item={item}
      isActive={position === active}
      containerStyle={[position === data.length - 1 && { marginBottom: 0 }, containerStyle]}
      onValueChange={() => {
        setActive(position);
        onValueChange?.(position);
      }}
    />
  ));
}

interface Option {
  id: number | string;
  label: string;
}

export function InputRadioButtonList<Item extends Option>({
  options = [],
  selectedValue,
  onSelectOption,
}: {
  options?: readonly Item[];
  selectedValue?: Pick<Item, 'id'> | null;
  onSelectOption?: (option: Item) => void;
}) {
  const [shown] = useState(options);
  const [selectedOption, setSelectedOption] = useState(selectedValue?.id ?? 1);
  return shown.map((option) => {
    const checked = option.id === selectedOption;
    return (
      <RadioRow
        key={option.id}
        checked={checked}
        style={styles.textRow}
        onPress={() => {
          setSelectedOption(option.id);
          onSelectOption?.(option);
        }}
      >
        <View style={styles.listMark}>
          <Ring
            size={20}
            checked={checked}
            color={checked ? Settings.colorBlueOpacity1 : Settings.colorBlack}
            borderWidth={1}
          />
        </View>
        <H6 textTitle={option.label} textStyle={styles.listLabel} />
      </RadioRow>
    );
  });
}

export function InputRadioButton<Item>({
  data = [],
  renderRadioItem,
  activeValueInitial = 0,
  onValueChange,
}: {
  data?: readonly Item[];
  renderRadioItem: (item: Item, position: number) => ReactNode;
  activeValueInitial?: number;
  onValueChange?: (position: number) => void;
}) {
  const [active, setActive] = useState(activeValueInitial);
  return data.map((item, position) => (
    <RadioRow
      key={position}
      checked={position === active}
      onPress={() => {
        setActive(position);
        onValueChange?.(position);
      }}
    >
      {renderRadioItem(item, position)}
    </RadioRow>
  ));
}

interface InputCheckboxProps {
  /** When given, the caller holds the value; otherwise the box does. */
  checked?: boolean;
  onChangeCheckBoxCustomizedValue?: () => void;
  checkBoxContainer?: StyleProp<ViewStyle>;
  checkBoxRef?: RefObject<HostInstance | null>;
  checkInputVal?: (box: RefObject<HostInstance | null> | undefined, checked: boolean) => void;
  onChangeCheckBox?: (checkedBefore: boolean) => void;
  onChangeCheckBoxValue?: () => void;
  checkBlue?: boolean;
  accessibilityLabel: string;
}

export function InputCheckbox(props: InputCheckboxProps) {
  const { checkBoxRef, checkInputVal, onChangeCheckBox } = props;
  const [own, setOwn] = useState(false);
  const reported = useRef<boolean>(undefined);
  const held = props.checked === undefined;
  const checked = held ? own : props.checked;

  useEffect(() => {
    if (reported.current === own) return;
    checkInputVal?.(checkBoxRef, own);
    if (reported.current !== undefined) onChangeCheckBox?.(reported.current);
    reported.current = own;
  }, [own, checkBoxRef, checkInputVal, onChangeCheckBox]);

  const press = () => {
    setOwn(!own);
    props.onChangeCheckBoxValue?.();
  };
  const Ticked = held && props.checkBlue ? CheckedBoxBlue : CheckBoxActive;
  return (
    <PressArea
      ref={held ? checkBoxRef : undefined}
      accessibilityRole="checkbox"
      aria-checked={checked}
      accessibilityLabel={props.accessibilityLabel}
      pressOpacity={1}
      hitSlop={12}
      style={[styles.checkBox, props.checkBoxContainer]}
      onPress={held ? press : props.onChangeCheckBoxCustomizedValue}
    >
      {checked ? <Ticked width={20} height={20} /> : <CheckBoxInactive width={20} height={20} />}
    </PressArea>
  );
}

export interface DropdownItem {
  label: string;
  value: string;
}

interface InputDropdownProps<Item> {
  data?: readonly Item[];
  value?: string | null;
  placeholder?: string;
  onChangeDropdown?: (item: Item) => void;
  containerStyle?: StyleProp<ViewStyle>;
  dropdownStyle?: StyleProp<ViewStyle>;
  placeholderStyle?: StyleProp<TextStyle>;
  selectedTextStyle?: StyleProp<TextStyle>;
  dropdownItemStyle?: StyleProp<TextStyle>;
  dropdownContainerStyle?: StyleProp<ViewStyle>;
  dropdownItemContainerStyle?: StyleProp<ViewStyle>;
  isFullWidthDropdownList?: boolean;
  dropdownPosition?: 'top' | 'bottom' | 'auto';
  showDefaultRightIcon?: boolean;
  rightIcon?: ReactNode;
}

export function InputDropdown<Item extends DropdownItem>({
  data = [],
  value,
  placeholder,
  onChangeDropdown,
  rightIcon = <Down width={12} height={12} />,
  ...props
}: InputDropdownProps<Item>) {
  const [focused, setFocused] = useState(false);
  const chosen = value ? data.find((item) => item.value === value) : undefined;
  return (
    <View style={[styles.dropdown, props.containerStyle]}>
      <DropMenu
        data={data}
        onSelect={(item) => onChangeDropdown?.(item)}
        onOpenChange={setFocused}
        isSelected={(item) => item === chosen}
        position={props.dropdownPosition}
        gap={-21}
        accessibilityLabel={[placeholder, chosen?.label].filter(Boolean).join(', ')}
        pressOpacity={1}
        style={[styles.dropdownBox, focused && styles.dropdownFocused, props.dropdownStyle]}
        listStyle={[
          styles.dropdownList,
          props.isFullWidthDropdownList && styles.dropdownFullWidth,
          props.dropdownContainerStyle,
        ]}
        rowStyle={[styles.dropdownRow, props.dropdownItemContainerStyle]}
        renderRow={(item) => (
          <Text style={[styles.dropdownText, props.dropdownItemStyle]}>{item.label}</Text>
        )}
      >
        <Text
          numberOfLines={1}
          style={[
            styles.dropdownText,
            styles.dropdownFace,
            chosen ? props.selectedTextStyle : [styles.dropdownHint, props.placeholderStyle],
          ]}
        >
          {chosen ? chosen.label : focused ? '' : placeholder}
        </Text>
        {!props.showDefaultRightIcon && rightIcon}
      </DropMenu>
      {(focused || !!value) && (
        <Text style={[styles.dropdownLabel, focused && styles.dropdownLabelFocused]}>
          {placeholder}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  textRow: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  ringColumn: { alignItems: 'flex-end' },
  ring: { alignItems: 'center', justifyContent: 'center' },
  dot: { borderRadius: 10 },
  optionText: { paddingEnd: 10 },
  divider: { height: 1, borderBottomColor: Settings.backgroundGray },

  plainRow: { flexDirection: 'row', alignItems: 'center', marginBottom: 15, marginEnd: 15 },
  laterRow: { marginStart: 15 },
  plainTitle: { marginStart: 10, marginBottom: 3, flexShrink: 1, color: Settings.colorBlack },

  borderedRow: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 2,
    borderColor: Settings.colorBlackOpacity10,
    paddingHorizontal: 12,
    paddingVertical: 14,
    marginHorizontal: 20,
    marginBottom: 10,
  },
  borderedContent: { width: '90%', flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  borderedIcon: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  borderedTitle: { marginStart: 12, marginEnd: 5, flexShrink: 1, color: Settings.colorBlack },
  badge: {
    alignSelf: 'center',
    minWidth: 0,
    minHeight: 0,
    paddingVertical: 2,
    paddingHorizontal: 6,
  },

  listMark: { flex: 1, minWidth: 40, paddingStart: 10 },
  listLabel: { flex: 9, paddingEnd: 10, color: Settings.colorBlack },

  checkBox: { width: 20, height: 20 },

  dropdown: { flex: 1, backgroundColor: Settings.colorWhite },
  dropdownBox: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingStart: 12,
    paddingEnd: 20,
    paddingVertical: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: Settings.colorTextInputOutline,
  },
  dropdownFocused: { borderWidth: 2, borderColor: Settings.colorActiveTextInputOutline },
  dropdownText: { fontSize: 16, lineHeight: 24, color: Settings.colorTextInputValue },
  dropdownFace: { flex: 1 },
  dropdownHint: { color: Settings.colorTextInputPlaceholder },
  dropdownLabel: {
    position: 'absolute',
    top: 0,
    start: 8,
    transform: [{ translateY: '-50%' }],
    paddingHorizontal: 4,
    borderRadius: 4,
    fontSize: 12,
    fontWeight: '400',
    color: Settings.colorTextInputPlaceholder,
    backgroundColor: Settings.colorTextInputOutlineBg,
  },
  dropdownLabelFocused: { color: Settings.colorActiveTextInputOutline },
  dropdownList: { borderRadius: 4 },
  dropdownFullWidth: { left: 20, right: 20, width: 'auto' },
  dropdownRow: { paddingVertical: 6, paddingStart: 16 },
});
