import { useRef } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';
import { InputTextOutlined } from '#/components/inputs/InputTextOutlined';
import { westernDigits } from '#/foundation/bengaliDigits';
import { i18n } from '#/foundation/i18n';
import { getValidDecimalValueWithDecimalPlace } from '#/foundation/numbers';
import { raised } from '#/platform/raised';
import { ModelSuggestions } from '#/trucks/ModelSuggestions';
import { NumberField } from './formParts';
import type { PostFields } from './postFields';
import type { TruckModelOption } from './records';

interface Props {
  fields: PostFields;
  /** nothing before they have come */
  models?: TruckModelOption[];
  onChange: (change: Partial<PostFields>) => void;
  onPick: (option: TruckModelOption) => void;
  /** `top` is where these fields begin */
  onFocus: (top: number) => void;
}

const oneDecimal = (text: string) => getValidDecimalValueWithDecimalPlace(text, 1);

/** The model, which has to be one of the list, and what the list knows of its size. */
export const ModelFields = ({ fields, models, onChange, onPick, onFocus }: Props) => {
  const { truckModel, haveSelectedFromTruckModelSuggestions, truckCapacity, truckSize } = fields;
  const top = useRef(0);
  const typed = westernDigits(truckModel).trim().toLowerCase();
  const isOpen = !!typed && !haveSelectedFromTruckModelSuggestions;
  const suggestions = isOpen
    ? (models ?? []).filter(({ Model }) => Model.toLowerCase().includes(typed))
    : [];
  const isUnknown = isOpen && !!models && !suggestions.length;
  return (
    <View
      style={styles.fields}
      onLayout={({ nativeEvent }) => {
        top.current = nativeEvent.layout.y;
      }}
    >
      <InputTextOutlined
        label={i18n('Truckaddpage_truck_model')}
        value={truckModel}
        onChangeText={(text) =>
          onChange({
            truckModel: text,
            haveSelectedFromTruckModelSuggestions: false,
            truckCapacity: '',
            truckSize: '',
          })
        }
        onFocus={() => onFocus(top.current)}
        rightIcon="magnify"
        error={isUnknown}
        errorText={i18n('Choose_Correct_Model')}
      />
      <ModelSuggestions
        models={suggestions.map(({ Model }) => Model)}
        onPick={(_, position) => onPick(suggestions[position])}
        height={196}
        style={[styles.suggestions, raised(3)]}
      />
      {haveSelectedFromTruckModelSuggestions && (
        <View style={styles.size}>
          <View style={styles.half}>
            <NumberField
              label="Capacity"
              value={truckCapacity}
              read={oneDecimal}
              onChange={(tons) => onChange({ truckCapacity: tons })}
            />
          </View>
          <View style={styles.half}>
            <NumberField
              label="Truck_Size"
              value={truckSize}
              read={oneDecimal}
              onChange={(feet) => onChange({ truckSize: feet })}
            />
          </View>
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  fields: { gap: 14 },
  suggestions: { marginTop: 0, borderWidth: 0, borderRadius: 4 },
  size: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  // Below one another where their labels would be cut.
  half: { flexGrow: 1, flexBasis: 150 * PixelRatio.getFontScale() },
});
