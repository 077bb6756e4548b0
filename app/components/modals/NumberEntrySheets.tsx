import { type ReactNode, useRef, useState } from 'react';
import {
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { ButtonLargePrimary } from '#/components/buttons/Buttons';
import { IconButtonLargePrimary } from '#/components/buttons/SpecialButtons';
import { Close, CloseIcon } from '#/components/icons/Icons';
import { InputDropdown } from '#/components/inputs/ChoiceInputs';
import { InputTextOutlined } from '#/components/inputs/InputTextOutlined';
import { H6, TextPrimary } from '#/components/typography/Typography';
import { globalState } from '#/foundation/globalState';
import { i18n } from '#/foundation/i18n';
import { getOnlyDigit, isValidMobileNumber } from '#/foundation/numbers';
import { BottomSheet } from './BottomSheet';
import { addContactNoModalStyles, WithInputStyle } from './BottomSheetStyles';
import { SheetHeader } from './SheetHeader';

export const ModalBottomSheetAddContactNo = (props: {
  modalVisibility?: boolean;
  hideModal?: () => void;
  modalHeader?: string;
  modalInputTitle?: string;
  onMobileNumberSubmit: (mobileNumber: string) => void;
}) => {
  const [mobileNumber, setMobileNumber] = useState('');
  const [isValid, setIsValid] = useState(true);
  const change = (text: string) => {
    setMobileNumber(getOnlyDigit(text));
    setIsValid(true);
  };
  const submit = () => {
    const valid = isValidMobileNumber(mobileNumber);
    setIsValid(valid);
    if (valid) props.onMobileNumberSubmit(mobileNumber);
  };
  return (
    <BottomSheet
      visible={props.modalVisibility}
      onClose={props.hideModal}
      onHidden={() => change('')}
      style={addContactNoModalStyles.modalContainer}
      header={
        <SheetHeader
          title={props.modalHeader}
          closeIcon={<Close width={24} height={24} />}
          onPressClose={props.hideModal}
        />
      }
      footer={
        <ButtonLargePrimary
          buttonTitle={i18n('Add_Number')}
          onPressIn={submit}
          buttonContainerStyle={addContactNoModalStyles.button}
        />
      }
    >
      <View style={addContactNoModalStyles.content}>
        <H6 textTitle={props.modalInputTitle} textStyle={addContactNoModalStyles.title} />
        <InputTextOutlined
          label={i18n('Mobile_Number')}
          value={mobileNumber}
          onChangeText={change}
          keyboardType="numeric"
          maxLength={11}
          error={!isValid}
          errorText={i18n('Enter_Correct_Number')}
        />
      </View>
    </BottomSheet>
  );
};

interface WithInputProps {
  modalVisibility?: boolean;
  hideModal?: () => void;
  onModalShow?: () => void;
  onModalHide?: () => void;
  modalHeader?: string;
  wantSplitView?: boolean;
  splitViewLeft?: ReactNode;
  splitViewRight?: ReactNode;
  extraViewBelowSplitView?: ReactNode;
  inputLabel?: string;
  inputValue?: string | number | null;
  onChangeText?: (text: string) => void;
  onBlur?: () => void;
  keyboardType?: KeyboardTypeOptions;
  autoFocus?: boolean;
  hasError?: boolean;
  errorText?: string;
  inputMaxLength?: number;
  textInputHintText?: string;
  wantSecondInputTextOutlined?: boolean;
  inputLabel2?: string;
  inputValue2?: string | number | null;
  onChangeText2?: (text: string) => void;
  autoFocus2?: boolean;
  hasError2?: boolean;
  errorText2?: string;
  inputMaxLength2?: number;
  buttonTitle?: string;
  disabled?: boolean;
  onPressButton?: () => void;
  topViewStyle?: StyleProp<ViewStyle>;
  modalTitleText?: StyleProp<TextStyle>;
  detailsStyle?: StyleProp<ViewStyle>;
  inputTextOutlinedContainerStyle?: StyleProp<ViewStyle>;
  textInputHintTextStyle?: StyleProp<TextStyle>;
  modalContainerStyle?: StyleProp<ViewStyle>;
}

export const ModalBottomSheetWithInputSecondary = ({
  wantSplitView = true,
  keyboardType = 'numeric',
  ...props
}: WithInputProps) => {
  const first = useRef<TextInputInstance>(null);
  const second = useRef<TextInputInstance>(null);
  const shown = () => {
    // Android opens no keyboard for a field that takes the focus before its window stands.
    if (props.autoFocus) first.current?.focus();
    if (props.autoFocus2) second.current?.focus();
    props.onModalShow?.();
  };
  return (
    <BottomSheet
      visible={props.modalVisibility}
      onClose={props.hideModal}
      onShown={shown}
      onHidden={props.onModalHide}
      style={[WithInputStyle.modalContainer, props.modalContainerStyle]}
      header={
        <SheetHeader
          title={props.modalHeader}
          titleStyle={[styles.header, props.modalTitleText]}
          style={props.topViewStyle}
          closeIcon={<CloseIcon />}
          onPressClose={props.hideModal}
        />
      }
      footer={
        <View style={[styles.button, { marginTop: props.hasError ? 6 : 20 }]}>
          <IconButtonLargePrimary
            buttonTitle={props.buttonTitle}
            disabled={props.disabled}
            onPressButtonLargePrimary={() => props.onPressButton?.()}
          />
        </View>
      }
    >
      <View style={[styles.content, props.detailsStyle]}>
        {wantSplitView && (
          <View style={styles.split}>
            {props.splitViewLeft}
            {props.splitViewRight}
          </View>
        )}
        {props.extraViewBelowSplitView}
        <InputTextOutlined
          inputRef={first}
          label={props.inputLabel}
          value={props.inputValue}
          onChangeText={props.onChangeText}
          onBlur={props.onBlur}
          keyboardType={keyboardType}
          error={props.hasError}
          errorText={props.errorText}
          maxLength={props.inputMaxLength}
          containerStyle={props.inputTextOutlinedContainerStyle}
        />
        {props.textInputHintText ? (
          <TextPrimary
            textTitle={props.textInputHintText}
            textStyle={[styles.hint, props.textInputHintTextStyle]}
          />
        ) : null}
        {props.wantSecondInputTextOutlined && (
          <InputTextOutlined
            inputRef={second}
            label={props.inputLabel2}
            value={props.inputValue2}
            onChangeText={props.onChangeText2}
            error={props.hasError2}
            errorText={props.errorText2}
            maxLength={props.inputMaxLength2}
            containerStyle={[styles.second, props.inputTextOutlinedContainerStyle]}
          />
        )}
      </View>
    </BottomSheet>
  );
};

const partsOf = (truckNo: string) => {
  const [selectedTruckMetroVal, selectedTruckSerialVal = '', ...digits] = truckNo.split('-');
  // Some numbers are stored with their digits in two groups.
  const truckNumberDigit = digits.slice(0, 2).join('');
  return { selectedTruckMetroVal, selectedTruckSerialVal, truckNumberDigit };
};
const items = (list: { val: string; type: string }[]) =>
  list.map(({ val, type }) => ({ label: type, value: val }));

export const ModalBottomSheetAddTruckNo = (props: {
  modalVisibility?: boolean;
  hideModal?: () => void;
  modalHeader?: string;
  buttonTitle?: string;
  /** a number to edit, read once: metro code, serial code and digits, joined by hyphens */
  truckNo?: string | null;
  setTruckNo?: (truckNo: string) => void;
  onPressButton?: (truckNo: string) => void;
  truckNumberHaveChanged?: (changed: true) => void;
}) => {
  const [number, setNumber] = useState(() => partsOf(props.truckNo ?? ''));
  const { selectedTruckMetroVal, selectedTruckSerialVal, truckNumberDigit } = number;
  const isButtonDisable =
    !selectedTruckMetroVal.trim() ||
    !selectedTruckSerialVal.trim() ||
    getOnlyDigit(truckNumberDigit).length !== 6;
  const change = (part: Partial<typeof number>) => {
    setNumber({ ...number, ...part });
    props.truckNumberHaveChanged?.(true);
  };
  const add = () => {
    const truckNo = `${selectedTruckMetroVal}-${selectedTruckSerialVal}-${truckNumberDigit}`;
    props.setTruckNo?.(truckNo);
    props.hideModal?.();
    props.onPressButton?.(truckNo);
  };
  return (
    <ModalBottomSheetWithInputSecondary
      modalVisibility={props.modalVisibility}
      hideModal={props.hideModal}
      modalHeader={props.modalHeader ?? i18n('Add_Truck_No')}
      splitViewLeft={
        <InputDropdown
          data={items(globalState.globalMetroTypeList)}
          value={selectedTruckMetroVal}
          placeholder={i18n('Metro')}
          onChangeDropdown={({ value }) => change({ selectedTruckMetroVal: value })}
          dropdownPosition="top"
          isFullWidthDropdownList
        />
      }
      splitViewRight={
        <InputDropdown
          data={items(globalState.globalTruckSerialList)}
          value={selectedTruckSerialVal}
          placeholder={i18n('Serial')}
          onChangeDropdown={({ value }) => change({ selectedTruckSerialVal: value })}
          dropdownPosition="top"
          isFullWidthDropdownList
        />
      }
      inputLabel={i18n('Number')}
      inputValue={truckNumberDigit}
      inputMaxLength={6}
      onChangeText={(text) => change({ truckNumberDigit: getOnlyDigit(text) })}
      buttonTitle={props.buttonTitle ?? i18n('Add')}
      disabled={isButtonDisable}
      onPressButton={add}
    />
  );
};

const styles = StyleSheet.create({
  header: { fontSize: 20, lineHeight: 25 },
  content: { paddingHorizontal: 20, paddingTop: 8 },
  split: { flexDirection: 'row', justifyContent: 'center', gap: 12, marginBottom: 12 },
  hint: { marginTop: 4 },
  second: { marginTop: 12 },
  button: { marginBottom: 20 },
});
