import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { TextKey } from '#/foundation/i18n';
import { navigation, replaceRouterScence, type SceneParameters } from '#/foundation/navigation';
import type { TripRecord } from '#/foundation/records';
import { isInternetReachable } from '#/platform/network';
import { fareWithoutServices, totalFare } from './fares';
import { FareBar, FareBlock } from './fareViews';
import { TripDetailsBase } from './TripDetailsBase';
import { renderModalAllDayPriceConditions } from './tripDialogs';
import {
  renderAllDayPriceOptionsView,
  renderLocationDetails,
  renderMenuBar,
  renderMenubarWhileLoadingData,
  renderRoundTripView,
  renderTripProductDetails,
  renderTripStatusBadge,
  renderTruckDetails,
} from './tripViews';

/** The base of the marketplace trips that the owner bids on, takes, carries out and looks back on. */
export abstract class MarketplaceTripDetailsBase<Props = {}, State = {}> extends TripDetailsBase<
  Props,
  State
> {
  protected abstract renderDetails(): ReactNode;
  /** what stays in reach below the details */
  protected renderFooter(): ReactNode {
    return null;
  }
  protected renderDialogs(): ReactNode {
    return null;
  }
  /** what marks the trip as an unusual one */
  protected renderStrips(): ReactNode {
    return (
      <>
        {renderRoundTripView(this)}
        {renderAllDayPriceOptionsView(this)}
      </>
    );
  }

  protected showTrip(item: TripRecord) {
    this.change({ item });
    this.loadStopsAndServices(item);
  }

  onPressMenuBarBackIcon() {
    navigation.pop();
  }

  /** Opens a scene in place of this one, once nothing that a notification has opened lies over it. */
  protected leadOn(scene: string, parameters: SceneParameters) {
    this.onFocus(() => replaceRouterScence(scene, parameters));
  }

  private showPaymentBreakdown(hasAdditionalService = this.serviceCount()) {
    navigation.push('PaymentBreakdownMarketplace', { item: this.state.item, hasAdditionalService });
  }
  protected serviceCount() {
    const { additionalServiceList, roundTripServiceRate } = this.state;
    return additionalServiceList.length + Number(roundTripServiceRate > 0);
  }

  /**
   * Stands while nobody knows whether the back end has done what it was asked for: asks how the
   * trip stands, and is taken away when that leads on.
   */
  protected findOut?: () => Promise<void>;
  /** Found out: nothing has come of it, and the owner can ask again at once. */
  protected isUndone = false;

  /** For an answer that says neither yes nor no. */
  protected async settle() {
    await this.findOut?.();
    if (this.findOut) this.checkErrorNetOrApi();
  }

  tryAgainAfterErrorOccurence = async () => {
    const { findOut } = this;
    if (!findOut) {
      const isWritingReview = this.state.reviewModalVisibility;
      this.hideStandardDialogs(() => isWritingReview || this.leave());
      return;
    }
    // Without internet there is nothing to find out, and the dialog says so already.
    if ((await isInternetReachable()) === false) return;
    this.isUndone = false;
    this.change({
      modalLoadingVisibility: true,
      modalNoInternetVisibility: false,
      modalApiHitErrorVisibility: false,
    });
    await findOut();
    if (this.isUndone) this.hideStandardDialogs();
    else if (this.findOut) this.hideStandardDialogs(() => this.leave());
  };

  /** What is the same for a trip in any state. */
  protected renderTrip(badge: TextKey, renderRoute = renderLocationDetails) {
    return (
      <>
        {renderTripStatusBadge(badge)}
        {renderRoute(this)}
        {renderTripProductDetails(this)}
        {renderTruckDetails(this)}
      </>
    );
  }

  /** The services that decide about the fare, where the trip has any; the kind says whether with rates. */
  protected renderFares(tripType?: string, tripCategory?: string) {
    const { item, additionalServiceList, roundTripServiceRate } = this.state;
    return (
      <FareBlock
        services={additionalServiceList}
        tripType={tripType}
        tripCategory={tripCategory}
        fare={fareWithoutServices(item, roundTripServiceRate)}
        total={totalFare(item)}
      />
    );
  }
  protected renderFareBar(hasAdditionalService?: number) {
    return (
      <FareBar
        total={totalFare(this.state.item)}
        onPress={() => this.showPaymentBreakdown(hasAdditionalService)}
      />
    );
  }

  renderPage() {
    const isKnown = !!this.state.item.request_id;
    return (
      <>
        {isKnown ? renderMenuBar(this) : renderMenubarWhileLoadingData(this)}
        {isKnown && (
          <>
            {this.renderStrips()}
            <ScrollView contentContainerStyle={styles.details} keyboardShouldPersistTaps="handled">
              {this.renderDetails()}
            </ScrollView>
            {this.renderFooter()}
          </>
        )}
        {renderModalAllDayPriceConditions(this)}
        {this.renderDialogs()}
      </>
    );
  }
}

const styles = StyleSheet.create({ details: { gap: 16, padding: 16 } });
