import { useRef } from 'react';
import { PixelRatio, ScrollView, StyleSheet, View } from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { InputTextOutlined } from '#/components/inputs/InputTextOutlined';
import { Settings } from '#/components/theme/Settings';
import { H6 } from '#/components/typography/Typography';
import { westernDigits } from '#/foundation/bengaliDigits';
import { i18n } from '#/foundation/i18n';
import { getValidDecimalValueWithDecimalPlace } from '#/foundation/numbers';
import { raised } from '#/platform/raised';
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
  const { model, isKnownModel, capacity, length } = fields;
  const top = useRef(0);
  const typed = westernDigits(model).toLowerCase();
  const isOpen = !!typed && !isKnownModel;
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
        value={model}
        onChangeText={(text) =>
          onChange({ model: text, isKnownModel: false, capacity: '', length: '' })
        }
        onFocus={() => onFocus(top.current)}
        rightIcon="magnify"
        error={isUnknown}
        errorText={i18n('Choose_Correct_Model')}
      />
      {suggestions.length > 0 && (
        <ScrollView
          nestedScrollEnabled
          keyboardShouldPersistTaps="handled"
          style={[styles.suggestions, raised(3)]}
        >
          {suggestions.map((option) => (
            <PressArea
              key={`${option.Model} ${option.SubCategoryId}`}
              onPress={() => onPick(option)}
              style={styles.suggestion}
            >
              <H6 textTitle={option.Model} textStyle={styles.name} />
            </PressArea>
          ))}
        </ScrollView>
      )}
      {isKnownModel && (
        <View style={styles.size}>
          <View style={styles.half}>
            <NumberField
              label="Capacity"
              value={capacity}
              read={oneDecimal}
              onChange={(tons) => onChange({ capacity: tons })}
            />
          </View>
          <View style={styles.half}>
            <NumberField
              label="Truck_Size"
              value={length}
              read={oneDecimal}
              onChange={(feet) => onChange({ length: feet })}
            />
          </View>
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  fields: { gap: 14 },
  suggestions: { maxHeight: 196, borderRadius: 4, backgroundColor: Settings.colorWhite },
  suggestion: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 14 },
  name: { color: Settings.colorBlack },
  size: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  // Below one another where their labels would be cut.
  half: { flexGrow: 1, flexBasis: 150 * PixelRatio.getFontScale() },
});
