import { ApiClient } from '#/foundation/api/ApiClient';
import { hasSucceeded, Service } from '#/foundation/Service';

const loads = {
  getUserInfo: {
    label: 'get user info from jwt',
    endpoint: 'userInfoFromJwt',
    send: ApiClient.authenticationPostFunction,
  },
  getOwnerTruckList: {
    label: 'allAddedTruckDetails',
    endpoint: 'allAddedTruckDetails',
    send: ApiClient.qvGetFunctionNode,
    accept: Array.isArray,
  },
  getVerifiedTruckList: {
    label: 'get valid trucks',
    endpoint: 'getOwnerTrucks',
    send: ApiClient.qvGetFunctionNode,
    accept: Array.isArray,
  },
};

const survey = 'owner/survey/isOwnerHimselfDriver';

/** What Home asks for itself. */
export class HomeLoader extends Service {
  protected collection = 'Home';

  protected callAnalytics(
    stage: 'try' | 'success' | 'fail',
    label: string,
    { payload, error }: { payload?: object; error?: unknown },
  ) {
    this.postRecord(label, stage, { ...payload, error });
  }

  /** Nobody is told when a quiet load fails, unless the owner is waiting for it. */
  load<Answer>(name: keyof typeof loads, deliver: (answer: Answer) => void, quiet = false) {
    const silent = quiet && !this.ctx.state.modalLoadingVisibility;
    return this.run<any>({ ...loads[name], name, deliver, silent });
  }

  getSurveyAnswers(ownerId: unknown, deliver: (answers: unknown) => void) {
    return this.run({
      name: 'getSurveyIsOwnerHimseltIsADriver',
      label: 'getSurveyIsOwnerHimseltIsADriver',
      endpoint: survey,
      payload: { ownerId },
      send: ApiClient.getFunctionNodeWithParam,
      deliver: (answer) => {
        if (hasSucceeded(answer)) deliver(answer.response);
      },
    });
  }

  postSurveyAnswer(ownerId: string, response: 'yes' | 'no') {
    return this.run({
      name: 'postServery',
      label: 'postServery',
      endpoint: survey,
      payload: { ownerId, response },
      send: ApiClient.qvPostFunctionNode,
      accept: hasSucceeded,
      deliver: () => {},
    });
  }
}
