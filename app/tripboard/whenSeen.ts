import type { Screen } from '#/base/Screen';

/**
 * For what happens elsewhere. Whoever reads another page pays for nothing that he can't see: `renew` is
 * called once he is back. Where it resolves with `false` it has failed, and is due again then.
 */
export const whenSeen = (screen: Screen<any, any>, renew: () => unknown) => {
  let isDue = false;
  const take = async () => {
    isDue = !screen.isInFront();
    if (!isDue && (await renew()) === false) isDue = true;
  };
  screen.onFocus(() => {
    if (isDue) void take();
  });
  return take;
};
