import { ApiClient } from '#/foundation/api/ApiClient';
import type { Id } from '#/foundation/records';
import { hasSucceeded, Service, type ServiceScreen } from '#/foundation/Service';

interface SalePostScreen extends ServiceScreen {
  fetchDataOfPostDetails?: (answer: any, ...handedBack: unknown[]) => void;
}

export class TruckBuySellService extends Service<SalePostScreen> {
  protected collection = this.page;

  /** Any value of `silent` keeps the error dialogs away, false too. */
  getPostDetails(postId: Id, silent?: boolean, ...handedBack: unknown[]) {
    return this.run({
      name: 'getPostDetails',
      label: 'getPostDetails',
      endpoint: `products/${encodeURIComponent(postId)}`,
      payload: { category: 'truck' },
      send: ApiClient.getFunctionQVAncillaries,
      accept: hasSucceeded,
      deliver: (answer) => this.ctx.fetchDataOfPostDetails?.(answer, ...handedBack),
      silent: silent !== undefined,
    });
  }
}
