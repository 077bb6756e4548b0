import { Component, type ReactNode } from 'react';
import { i18n } from '#/foundation/i18n';
import { getNumbersFromString } from '#/foundation/numbers';
import { callCustomerCare } from '#/foundation/platformHelpers';
import type { TripRecord } from '#/foundation/records';
import { TripMenuBar } from './TripMenuBar';

const Drawn = ({ draw }: { draw: () => ReactNode }) => draw();

interface Props {
  draw: () => ReactNode;
  onCrash: (error: Error) => void;
  onBack: () => void;
  trip: TripRecord;
}

/** A page, or a bar that leads back and to the helpline when the page can't be drawn. */
export class DrawnOrCrashed extends Component<Props> {
  state = { crashed: false };
  static getDerivedStateFromError = () => ({ crashed: true });
  componentDidCatch(error: Error) {
    this.props.onCrash(error);
  }

  renderCrashView() {
    const { request_id, request_id_to_show: shown } = this.props.trip;
    const known = shown
      ? `${i18n('Trip_id_menubar')}#${getNumbersFromString(shown)}`
      : i18n('Trip_details');
    return (
      <TripMenuBar
        title={request_id ? known : ''}
        onBack={this.props.onBack}
        onHelp={callCustomerCare}
      />
    );
  }

  render() {
    return this.state.crashed ? this.renderCrashView() : <Drawn draw={this.props.draw} />;
  }
}
