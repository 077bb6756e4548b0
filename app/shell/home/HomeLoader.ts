import { ApiClient } from '#/foundation/api/ApiClient';
import { hasSucceeded, Service } from '#/foundation/Service';
import type { ProductService } from './products';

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
  getProductOrServiceList: {
    label: 'all product or service list',
    endpoint: 'allServices',
    send: ApiClient.qvTrackerGetFunction,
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

  /** The products as they are offered at this moment. */
  getCurrentProducts(
    pressed: { productType: string; url?: string | null },
    deliver: (services: ProductService[]) => void,
    onFail?: () => void,
  ) {
    return this.run<ProductService[]>({
      ...loads.getProductOrServiceList,
      name: 'onPressProduct',
      label: 'on press product/services',
      payload: { productType: pressed.productType, url: pressed.url },
      deliver,
      onFail,
    });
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
