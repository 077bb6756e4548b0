import { documentName } from './documentName';
import type { PageSize } from './pdf';

/** Returns the address under which the finished file can be read. */
export const printToPdf = async (
  html: string,
  _fileName: string,
  size: PageSize,
): Promise<string> => {
  const { pdfOf } = await import('./pdfPages');
  return URL.createObjectURL(await pdfOf(html, size));
};

export const keepDocument = async (path: string, fileName: string): Promise<void> => {
  const link = document.createElement('a');
  link.href = path;
  link.download = `${documentName(fileName)}.pdf`;
  link.click();
  // The browser has it once the download has begun, which it doesn't tell.
  setTimeout(() => URL.revokeObjectURL(path), 60_000);
};
