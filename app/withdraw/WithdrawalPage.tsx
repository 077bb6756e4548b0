import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ButtonLargePrimary } from '#/components/buttons/Buttons';
import { BackIconWhite, CloseWhiteIcon } from '#/components/icons/Icons';
import { MenuBar } from '#/components/menubars/MenuBars';
import { commonStyle } from '#/components/styles/commonStyle';
import { Settings } from '#/components/theme/Settings';
import { H5 } from '#/components/typography/Typography';
import { i18n, type TextKey } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { Warning } from './Warning';

interface Props {
  title?: TextKey;
  /** It stands beside the way that leads on, so it is closed instead of gone back from. */
  isAside?: boolean;
  /** what stays in place below the menu bar */
  top?: ReactNode;
  /** what scrolls */
  children: ReactNode;
  /** what stays in reach below it */
  bottom?: ReactNode;
  /** a warning, until it is closed */
  warning?: string;
  onCloseWarning?: () => void;
  /** sheets and dialogs */
  over?: ReactNode;
}

/** What all pages of withdrawals have in common. */
export const WithdrawalPage = ({ title, isAside, warning, onCloseWarning, ...parts }: Props) => (
  <View style={commonStyle.pageView}>
    <MenuBar
      title={title && i18n(title)}
      leftIcon={isAside ? <CloseWhiteIcon /> : <BackIconWhite />}
      leftLabel={i18n(isAside ? 'Spoken_Close' : 'Spoken_Back')}
      onPress={navigation.pop}
    />
    {parts.top}
    <ScrollView
      style={styles.page}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
    >
      {parts.children}
    </ScrollView>
    {parts.bottom}
    <Warning text={warning} onClose={onCloseWarning} />
    {parts.over}
  </View>
);

export const Headline = ({ text }: { text: TextKey }) => (
  <H5 textTitle={i18n(text)} textStyle={styles.headline} />
);

/** Stands between two parts of a page, over its whole width. */
export const Seperator = () => <View style={styles.seperator} />;

interface ButtonProps {
  title?: TextKey;
  disabled?: boolean;
  /** It waits for an answer. */
  isBusy?: boolean;
  onPress: () => void;
}

/** The button that leads on, at the lower edge of a page. */
export const BottomButton = ({ title = 'Continue', disabled, isBusy, onPress }: ButtonProps) => (
  <View style={styles.bottom}>
    <ButtonLargePrimary
      buttonTitle={i18n(title).trim()}
      disabled={disabled}
      disableOpacityChange={isBusy}
      onPressIn={onPress}
    />
  </View>
);

const edge = 20;

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1, padding: edge, gap: 16 },
  headline: { fontWeight: 'bold', color: Settings.colorBlackOpacity87 },
  seperator: { height: 8, marginHorizontal: -edge, backgroundColor: Settings.colorGreyBackground },
  bottom: { paddingVertical: 12 },
});
