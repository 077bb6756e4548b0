import type { Screen } from '#/base/Screen';
import { generatePdfAndShowDownload, type PdfRequest } from '#/foundation/platformHelpers';
import { isPermissionGranted } from '#/platform/permissions';

/** The documents that one screen hands out, one at a time. */
export class DocumentDownload {
  private isRunning = false;
  /** the one that the phone's storage was shut for */
  private refused?: PdfRequest;

  constructor(private readonly screen: Screen<any, any>) {
    screen.listen('permission', async () => {
      if (this.refused && (await isPermissionGranted('storage'))) await this.start(this.refused);
    });
  }

  async start(request: PdfRequest): Promise<void> {
    if (this.isRunning || !this.screen.isInFront()) return;
    this.isRunning = true;
    this.refused = undefined;
    await generatePdfAndShowDownload(request);
    if (!(await isPermissionGranted('storage'))) this.refused = request;
    this.isRunning = false;
  }
}
