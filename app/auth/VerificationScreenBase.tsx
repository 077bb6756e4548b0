import { Screen } from '#/base/Screen';
import { checkErrorNetOrApi, type StandardFields } from '#/foundation/errorRule';

export interface VerificationFields extends StandardFields {
  /** the button of the page waits for an answer */
  disableOpacityChange?: boolean;
  /** the card is being read */
  processingAlertVisibility?: boolean;
}

/** The base of the pages on which an owner proves who he is; after a failure he stays there. */
export abstract class VerificationScreenBase<
  Props = {},
  State extends VerificationFields = VerificationFields,
> extends Screen<Props, State> {
  protected stands = true;

  change(state: Partial<VerificationFields>) {
    if (!this.closed) this.setState(state as Pick<State, keyof State>);
  }

  protected async tellFailure(error?: unknown) {
    await checkErrorNetOrApi(this, error);
    this.change({ disableOpacityChange: false, processingAlertVisibility: false });
  }
  checkErrorNetOrApi = (error?: unknown) => {
    void this.tellFailure(error);
  };
}
