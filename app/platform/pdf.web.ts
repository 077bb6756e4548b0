import type { PageSize } from './pdf';

/** The browser makes the PDF when it prints, so the path is that of the page to print. */
export const printToPdf = async (
  html: string,
  _fileName: string,
  { width, height }: PageSize,
): Promise<string> => {
  const size = `<style>@page{size:${width}pt ${height}pt}</style>`;
  return URL.createObjectURL(new Blob([html, size], { type: 'text/html;charset=utf-8' }));
};

export const keepDocument = (path: string, fileName: string): Promise<void> =>
  new Promise((resolve) => {
    const frame = document.createElement('iframe');
    Object.assign(frame.style, { position: 'fixed', left: '-10000px', width: '595px' });
    frame.src = path;
    frame.onload = () => {
      const page = frame.contentWindow!;
      page.addEventListener('afterprint', () => {
        frame.remove();
        URL.revokeObjectURL(path);
      });
      // The browser proposes the title of the window as the name of the file.
      const title = document.title;
      document.title = fileName;
      page.print();
      document.title = title;
      resolve();
    };
    document.body.append(frame);
  });
