import { BackIconWhite, HelplineWhite } from '#/components/icons/Icons';
import { MenuBar } from '#/components/menubars/MenuBars';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { i18n, type TextKey } from '#/foundation/i18n';
import { callCustomerCare } from '#/foundation/platformHelpers';

interface Props {
  title?: TextKey;
  onBack: () => void;
  /** Some scenes report who asks for help. */
  reportsHelpline?: boolean;
}

/** The bar over every truck scene: back, a title, and the helpline. */
export const TruckMenuBar = ({
  title = 'TruckAddOption_Add_Truck',
  onBack,
  reportsHelpline,
}: Props) => (
  <MenuBar
    leftIcon={<BackIconWhite />}
    onPress={onBack}
    title={i18n(title)}
    rightIcon={<HelplineWhite width={24} height={24} />}
    rightLabel={i18n('Support_menubar')}
    rightStyle={{ paddingEnd: 16 }}
    rightpress={() => {
      if (reportsHelpline) FB_EVENT('Button: Helpline');
      callCustomerCare();
    }}
  />
);
