import { Screen, standardDialogs } from './Screen';

/** Says that what was tapped could not be fetched, apart from the loads of the screen around. */
export class TapFailure extends Screen {
  state = { ...standardDialogs };
  protected stands = true;
  /** Whoever has tapped wants to know, also when it fails once more. */
  protected isWaiting() {
    return true;
  }

  render() {
    return this.renderStandardDialogs();
  }
}
