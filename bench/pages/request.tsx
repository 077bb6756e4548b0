import { ApiClient } from '#/foundation/api/ApiClient';
import { restoreSession } from '#/foundation/start';

// Removes the network, so that only the application's own work is measured.
globalThis.fetch = async () => new Response('{"qv_status":1000}');

const measure = async (times: number) => {
  await restoreSession();
  await ApiClient.qvPostFunctionNode('warmUp', {});
  const start = performance.now();
  for (let i = 0; i < times; i += 1) {
    await ApiClient.qvPostFunctionNode('ownerNewBidCreate', { request_id: i, amount: 12500 });
  }
  return (performance.now() - start) / times;
};

Object.assign(window, { measure });
