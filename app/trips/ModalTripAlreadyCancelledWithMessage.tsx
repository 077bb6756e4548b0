import { ButtonLargePrimary } from '#/components/buttons/Buttons';
import { WarningSign } from '#/components/icons/Icons';
import { Notice } from '#/components/modals/Notice';
import { i18n } from '#/foundation/i18n';

interface Props {
  cancelled?: boolean;
  modalMessage?: string | null;
  alreadycancelled?: () => void;
}

export const ModalTripAlreadyCancelledWithMessage = ({
  cancelled,
  modalMessage,
  alreadycancelled,
}: Props) => (
  <Notice
    visible={cancelled}
    picture={<WarningSign width={46} height={46} />}
    texts={[modalMessage]}
    buttons={
      <ButtonLargePrimary
        buttonTitle={i18n('ModalTripAlreadyCancelled_Alright')}
        onPressIn={alreadycancelled}
      />
    }
  />
);
