import { StyleSheet } from 'react-native';
import { ButtonLargePrimary } from '#/components/buttons/Buttons';
import { CloseIcon, MoneyIcon } from '#/components/icons/Icons';
import { sheetStyle } from '#/components/modals/BottomSheetStyles';
import { PictureSheet } from '#/components/modals/PictureSheet';
import { SheetHeader } from '#/components/modals/SheetHeader';
import { Settings } from '#/components/theme/Settings';
import { H2, H6 } from '#/components/typography/Typography';
import { i18n } from '#/foundation/i18n';
import { taka } from '#/foundation/numbers';
import type { Id } from '#/foundation/records';

interface Props {
  modalVisibility?: boolean;
  hideModal?: () => void;
  budgetAmount?: Id;
  budgetText?: string;
  onPressButton?: () => void;
  hideCloseIcon?: boolean;
  disableBackdropPress?: boolean;
  animation?: boolean;
}

export const ModalCustomerBudget = ({
  modalVisibility,
  hideModal,
  budgetAmount,
  budgetText,
  onPressButton = hideModal,
  hideCloseIcon,
  disableBackdropPress,
  animation,
}: Props) => (
  <PictureSheet
    visible={modalVisibility}
    onClose={disableBackdropPress ? undefined : hideModal}
    onBack={hideModal}
    header={!hideCloseIcon && <SheetHeader closeIcon={<CloseIcon />} onPressClose={hideModal} />}
    picture={<MoneyIcon width={64} height={64} />}
    title={i18n('Customer_Budget').trim()}
    footer={
      <ButtonLargePrimary
        buttonTitle={i18n('OK')}
        onPressIn={onPressButton}
        buttonContainerStyle={[styles.button, !animation && styles.apart]}
      />
    }
  >
    <H2 textTitle={taka(budgetAmount)} textStyle={styles.amount} />
    <H6 textTitle={budgetText} textStyle={sheetStyle.details} />
  </PictureSheet>
);

const styles = StyleSheet.create({
  amount: {
    marginVertical: 8,
    fontSize: 32,
    lineHeight: 46,
    fontWeight: 'bold',
    color: Settings.colorOrange,
  },
  button: { marginBottom: 20 },
  apart: { marginTop: 30 },
});
