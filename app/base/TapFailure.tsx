import { Screen, standardDialogs } from './Screen';

interface Props {
  /** after "try again" without internet */
  onOffline?: () => void;
}

/** Says that what was tapped could not be fetched, apart from the loads of the screen around. */
export class TapFailure extends Screen<Props> {
  state = { ...standardDialogs };

  tryAgainAfterErrorOccurence = () => {
    const offline = this.state.modalNoInternetVisibility;
    this.hideStandardDialogs(() => {
      if (offline) this.props.onOffline?.();
    });
  };

  render() {
    return this.renderStandardDialogs();
  }
}
