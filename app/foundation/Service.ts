import { AnalyticsService } from './analytics/AnalyticsService';
import { checkErrorNetOrApi, type FailingScreen } from './errorRule';
import { globalState } from './globalState';
import { isSuccess } from './records';
import { isJwtExpired, renewalUnderWay } from './session';

/** A service answers by calling methods of the screen that built it. */
export interface ServiceScreen extends FailingScreen {
  /** Renews a refused token, whatever is known of its expiry. */
  getNewJwt?: () => Promise<void>;
  checkErrorNetOrApi?: (error?: unknown) => void;
}

type Stage = 'try' | 'success' | 'fail';

export interface Call<Answer = any> {
  /** the method's name, as analytics know it */
  name: string;
  /** what is done, in words */
  label: string;
  endpoint: string;
  payload?: unknown;
  /** an entry point of ApiClient, called with endpoint and payload */
  send: (endpoint: string, payload?: any) => Promise<Response>;
  /** whether this answer is handed over; every parsed one is when there is no test */
  accept?: (answer: Answer) => boolean;
  deliver: (answer: Answer) => void;
  /** takes an answer that was not accepted; true when the screen shows that refusal itself */
  refuse?: (answer: Answer) => boolean;
  /** no dialog when it fails (a refresh in the background) */
  silent?: boolean;
  /** what the operation holds on the screen, to be given back before a dialog opens */
  onFail?: (error?: unknown) => void;
}

export const hasSucceeded = (answer: any) => isSuccess(answer?.qv_status);

export abstract class Service<Screen extends ServiceScreen = ServiceScreen> {
  /** the collection that the records of this service go to */
  protected collection = 'Trip';
  /** the word for the stage "fail" in them */
  protected failStage = 'fail';

  constructor(
    protected readonly ctx: Screen,
    protected readonly page: string,
  ) {}

  protected postRecord(label: string, stage: string, details: object) {
    AnalyticsService.Analytics(this.collection, label, stage, details);
  }

  protected callAnalytics(stage: Stage, label: string, details: object) {
    this.postRecord(label, stage === 'fail' ? this.failStage : stage, {
      pageName: this.page,
      ...details,
    });
  }

  /** The screen says it, since a list inside another screen leaves the dialogs to that one. */
  checkErrorNetOrApi(error?: unknown, _name?: string) {
    if (this.page === 'TripLinkShare') return;
    if (this.ctx.checkErrorNetOrApi) this.ctx.checkErrorNetOrApi(error);
    else void checkErrorNetOrApi(this.ctx, error);
  }

  /** An answer for a screen that has been left is dropped. */
  protected isGone() {
    return !!this.ctx.closed;
  }

  /** Sends one request, reports it, and hands the answer or the failure to the screen. */
  protected async run<Answer = any>(call: Call<Answer>): Promise<void> {
    const { name, label, endpoint, payload, accept } = call;
    const about = { functionName: name, apiEndPoint: endpoint, payload };
    const token = globalState.globalAccessToken;
    // Signed out meanwhile, though the screen still stands for a moment.
    const isGone = () => this.isGone() || (!!token && !globalState.globalAccessToken);
    const fail = (details: object, error?: unknown, silent = call.silent) => {
      this.callAnalytics('fail', label, { ...about, ...details });
      if (isGone()) return;
      call.onFail?.(error);
      if (!silent) this.checkErrorNetOrApi(error, name);
    };

    this.callAnalytics('try', label, about);
    let answer: Answer;
    try {
      const response = await call.send(endpoint, payload);
      // A refused token comes with a body too, which must never pass for an answer.
      if (!response || isJwtExpired(response)) {
        // Whoever comes back after an hour brings an old token; a new one gets its turn.
        if (response && !isGone()) await (this.ctx.getNewJwt?.() ?? renewalUnderWay());
        const isRenewed = !!token && token !== globalState.globalAccessToken;
        if (response && isRenewed && !isGone()) return this.run(call);
        fail({ error: 'No answer', responseStatus: response?.status });
        return;
      }
      answer = await response.json();
    } catch (error) {
      fail({ error: (error as Error)?.message }, error);
      return;
    }
    if (accept && !accept(answer)) {
      const shown = !isGone() && !!call.refuse?.(answer);
      fail({ error: answer }, undefined, shown || call.silent);
      return;
    }
    this.callAnalytics('success', label, { ...about, response: answer });
    if (isGone()) return;
    try {
      call.deliver(answer);
    } catch (error) {
      console.warn(`${this.page}: the answer of ${name} could not be shown`, error);
      call.onFail?.(error);
      if (!call.silent) this.checkErrorNetOrApi(error, name);
    }
  }
}
