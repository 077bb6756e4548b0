import { StyleSheet } from 'react-native';
import { InputRadioButtonBorderedItem } from '#/components/inputs/ChoiceInputs';
import { i18n } from '#/foundation/i18n';
import { disburseMethod, type MfsMethod } from './globalDisburseMethodList';

interface Props {
  method: MfsMethod;
  isActive: boolean;
  /** The owner has never been paid there. */
  isNew?: boolean;
  onChoose: (method: MfsMethod) => void;
}

/** A way in which money is paid out, to be chosen. */
export const MethodRow = ({ method, isActive, isNew, onChoose }: Props) => {
  const { title, icon: Icon } = disburseMethod(method) ?? {};
  if (!title || !Icon) return null;
  return (
    <InputRadioButtonBorderedItem
      item={{
        title: i18n(title),
        icon: <Icon width={32} height={32} />,
        status: 'new',
        statusTitle: i18n('New'),
      }}
      isActive={isActive}
      hideBadge={!isNew}
      onValueChange={() => onChoose(method)}
      containerStyle={styles.row}
    />
  );
};

const styles = StyleSheet.create({ row: { marginHorizontal: 0, marginBottom: 0 } });
