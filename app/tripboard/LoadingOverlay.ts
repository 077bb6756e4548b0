import type { Screen } from '#/base/Screen';

/** Shows a screen's loading overlay until all promises passed to `showUntil` have settled. */
export class LoadingOverlay {
  private open = new Set<Promise<unknown>>();

  constructor(private screen: Screen<any, any>) {}

  showUntil = (work: Promise<unknown>) => {
    this.open.add(work);
    this.screen.showModalLoading();
    const end = () => {
      this.open.delete(work);
      if (!this.open.size) this.screen.hideModalLoading();
    };
    void work.then(end, end);
  };
}
