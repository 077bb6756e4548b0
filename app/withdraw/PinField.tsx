import { useState } from 'react';
import {
  InputTextOutlined,
  type InputTextOutlinedProps,
} from '#/components/inputs/InputTextOutlined';
import { westernDigits } from '#/foundation/bengaliDigits';
import { getOnlyDigit } from '#/foundation/numbers';

export const pinLength = 4;

interface Props
  extends Pick<
    InputTextOutlinedProps,
    'label' | 'placeholder' | 'error' | 'errorText' | 'instruction' | 'onFocus' | 'onBlur'
  > {
  value: string;
  onChangeText: (digits: string) => void;
}

/** A secret number, which the owner can look at while he types it. */
export const PinField = ({ onChangeText, ...field }: Props) => {
  const [isVisible, setIsVisible] = useState(false);
  return (
    <InputTextOutlined
      {...field}
      keyboardType="number-pad"
      maxLength={pinLength}
      secureTextEntry={!isVisible}
      onChangeText={(text) => onChangeText(getOnlyDigit(westernDigits(text)))}
      rightIcon={isVisible ? 'eye-off' : 'eye'}
      onPressRightIcon={() => setIsVisible(!isVisible)}
    />
  );
};
