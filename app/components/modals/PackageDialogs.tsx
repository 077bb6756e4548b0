import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { ButtonLarge, ButtonLargePrimary } from '#/components/buttons/Buttons';
import { Announcement } from '#/components/icons/Icons';
import { Settings } from '#/components/theme/Settings';
import { H3, H6, TextPrimary, TextSecondary } from '#/components/typography/Typography';
import { printDateMonthYearStandard } from '#/foundation/dates';
import { i18n, type TextKey } from '#/foundation/i18n';
import { getNumbersFromString } from '#/foundation/numbers';
import { Notice } from './Notice';

interface MsgBoardProps {
  gpsmsg?: boolean;
  alertTextTitle?: string | null;
  alertTextBody?: string | null;
  showButton?: () => void;
  notNowButton?: () => void;
}
export const GpsMsgBoard = ({
  gpsmsg,
  alertTextTitle,
  alertTextBody,
  showButton,
  notNowButton,
}: MsgBoardProps) => (
  <Notice
    visible={gpsmsg}
    onBack={notNowButton}
    picture={<Announcement width={70} height={70} />}
    title={alertTextTitle}
    texts={[alertTextBody]}
    textStyle={styles.body}
    buttons={<ButtonLargePrimary buttonTitle={i18n('GPS_Button_Main')} onPressIn={showButton} />}
  />
);

interface PackageInfoProps {
  modalPackageInfoVisibility?: boolean;
  hideModalPackageInfo?: () => void;
  packageSubscribedDate?: string | null;
  packageExpirationDate?: string | null;
  packageName?: string | null;
  packageBill?: number | string | null;
}

const DateLine = ({ label, date }: { label: TextKey; date?: string | null }) =>
  date ? (
    <H6
      textTitle={
        <>
          {i18n(label)}
          <Text style={styles.semibold}>{`: ${printDateMonthYearStandard(date)}`}</Text>
        </>
      }
      textStyle={styles.date}
    />
  ) : null;

export const ModalPackageInfo = (props: PackageInfoProps) =>
  props.modalPackageInfoVisibility ? (
    <Notice
      visible
      onPressOutside={props.hideModalPackageInfo}
      buttons={
        <ButtonLargePrimary buttonTitle={i18n('OK')} onPressIn={props.hideModalPackageInfo} />
      }
    >
      <View style={styles.info}>
        <TextPrimary textTitle={i18n('Subscribed_Package')} textStyle={styles.heading} />
        <DateLine label="Purchase_Date" date={props.packageSubscribedDate} />
        <DateLine label="Expire_Date" date={props.packageExpirationDate} />
        {!!props.packageName && (
          <>
            <TextPrimary textTitle={`${i18n('Package')}: `} textStyle={styles.label} />
            <H6 textTitle={props.packageName} textStyle={styles.black} />
          </>
        )}
        {!!props.packageBill && (
          <>
            <TextPrimary textTitle={i18n('Bill')} textStyle={styles.label} />
            <View style={styles.bill}>
              <H3
                textTitle={`৳${getNumbersFromString(props.packageBill)} `}
                textStyle={styles.amount}
              />
              <TextSecondary textTitle={i18n('Vat_Including')} textStyle={styles.softer} />
            </View>
          </>
        )}
      </View>
    </Notice>
  ) : null;

interface PackageActions {
  onPressButtonPrimary?: () => void;
  onPressButtonSecondary?: () => void;
}

interface PackageProps extends PackageActions {
  modalPackageVisibility?: boolean;
  modalImage?: ReactNode;
  modalTitle?: string;
  modalSubtitle?: string;
  modalSubtitleStyle?: StyleProp<TextStyle>;
  buttonPrimaryTitle?: string;
}
export const ModalPackage = (props: PackageProps) =>
  props.modalPackageVisibility ? (
    <Notice
      visible
      picture={props.modalImage}
      title={props.modalTitle}
      titleStyle={styles.semibold}
      texts={[props.modalSubtitle]}
      textStyle={[styles.subtitle, props.modalSubtitleStyle]}
      buttons={
        <>
          <ButtonLarge
            buttonTitle={props.buttonPrimaryTitle}
            onPressIn={props.onPressButtonPrimary}
            backgroundColor={Settings.colorRedWarning}
            textColor={Settings.colorWhite}
            buttonTitleStyle={styles.normal}
          />
          <ButtonLarge
            buttonTitle={i18n('Not_Now')}
            onPressIn={props.onPressButtonSecondary}
            backgroundColor={Settings.colorWhite}
            textColor={Settings.colorBlackOpacity70}
            buttonTitleStyle={[styles.normal, styles.notNow]}
          />
        </>
      }
    />
  ) : null;

export const ModalBuyPackage = ({
  modalBuyPackageVisibility,
  ...actions
}: PackageActions & { modalBuyPackageVisibility?: boolean }) => (
  <ModalPackage
    {...actions}
    modalPackageVisibility={modalBuyPackageVisibility}
    modalTitle={i18n('buyPackage')}
    modalSubtitle={i18n('buyPackageMsg')}
    buttonPrimaryTitle={i18n('buyPackage')}
  />
);

export const ModalRenewPackage = ({
  modalRenewPackageVisibility,
  ...actions
}: PackageActions & { modalRenewPackageVisibility?: boolean }) => (
  <ModalPackage
    {...actions}
    modalPackageVisibility={modalRenewPackageVisibility}
    modalTitle={i18n('Package_Expired')}
    modalSubtitle={i18n('Renew_Package')}
    modalSubtitleStyle={styles.wideSubtitle}
    buttonPrimaryTitle={i18n('Renew')}
  />
);

const styles = StyleSheet.create({
  black: { color: Settings.colorBlack },
  softer: { color: Settings.colorBlackOpacity70 },
  semibold: { fontWeight: '600' },
  normal: { fontWeight: 'normal' },

  body: { fontSize: 16, lineHeight: 25 },

  info: { width: '100%', paddingHorizontal: 20 },
  heading: { fontWeight: '500', color: Settings.colorBlack },
  date: {
    marginTop: 7,
    fontSize: 11,
    fontWeight: '300',
    color: Settings.colorBlackOpacity70,
  },
  label: { marginTop: 15, color: Settings.colorGreyDark },
  bill: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  amount: { fontWeight: '600', color: Settings.colorOrange },

  subtitle: { paddingHorizontal: 40, color: Settings.colorBlackOpacity70 },
  wideSubtitle: { paddingHorizontal: 25 },
  notNow: { fontSize: 14, lineHeight: 17 },
});
