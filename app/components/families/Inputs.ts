export {
  ExampleModalCreatewithradioButton,
  InputCheckbox,
  InputChooseRadioText,
  InputDropdown,
  InputRadioButton,
  InputRadioButtonBordered,
  InputRadioButtonBorderedItem,
  InputRadioButtonPrimary,
} from '../inputs/ChoiceInputs';
export { ConfirmationCodeInput } from '../inputs/ConfirmationCodeInput';
export { InputTextOutlined } from '../inputs/InputTextOutlined';
export {
  Input,
  InputShowing,
  InputText,
  InputTextLarge,
  InputTextMedium,
  InputTextNew,
  InputTextSmall,
} from '../inputs/TextInputs';

/** A name without a component. */
export const InputPicker = undefined;
