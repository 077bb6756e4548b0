import { exitApplication } from '#/platform/exitApplication';
import { openLink } from '#/platform/links';
import { CustomNativeModule } from '#/platform/nativeCompanion';
import { printToPdf } from '#/platform/pdf';
import { requestPermission } from '#/platform/permissions';
import { showToast } from '#/platform/toast';
import { i18n } from './i18n';
import {
  exitApp,
  generatePdfAndShowDownload,
  isValidUrl,
  openDialPadFuntion,
  type PdfRequest,
} from './platformHelpers';

let mockLevel = 33;
jest.mock('#/platform/device', () => ({
  get systemLevel() {
    return mockLevel;
  },
}));
jest.mock('#/platform/exitApplication', () => ({ exitApplication: jest.fn() }));
jest.mock('#/platform/links', () => ({ openLink: jest.fn() }));
jest.mock('#/platform/nativeCompanion', () => ({ CustomNativeModule: { createFile: jest.fn() } }));
jest.mock('#/platform/pdf', () => ({ printToPdf: jest.fn(async () => '/cache/a.pdf') }));
jest.mock('#/platform/permissions', () => ({ requestPermission: jest.fn() }));
jest.mock('#/platform/toast', () => ({ showToast: jest.fn() }));

beforeEach(() => jest.clearAllMocks());

test('a second press within three seconds leaves the application', () => {
  jest.useFakeTimers({ now: 1e12 });
  const pressAfter = (time: number) => {
    jest.advanceTimersByTime(time);
    exitApp();
    return jest.mocked(exitApplication).mock.calls.length;
  };
  expect([pressAfter(0), pressAfter(3000), pressAfter(2999)]).toEqual([0, 0, 1]);
  expect(showToast).toHaveBeenCalledTimes(2);
  expect(showToast).toHaveBeenCalledWith(i18n('Exit_app_Toast'), { offset: 50 });
  jest.useRealTimers();
});

test.each([
  ['+8801712345678', 'tel:+8801712345678'],
  ['*21*1#', 'tel:*21*1%23'],
  [undefined, 'tel:'],
])('the dialler opens with %s', (phone, link) => {
  openDialPadFuntion(phone);
  expect(openLink).toHaveBeenCalledWith(link);
});

test('a text that is no address is not a valid link', () => {
  expect(['https://qorvan.test/a', 'payment', ''].map(isValidUrl)).toEqual([true, false, false]);
});

describe('a receipt', () => {
  const receipt = { html: '<p>', fileName: 'INV/24/1' };
  const download = (request: Partial<PdfRequest>) =>
    generatePdfAndShowDownload(request as PdfRequest);

  test('has the size A4 and a file name without folders', async () => {
    mockLevel = 33;
    await download(receipt);
    expect(requestPermission).not.toHaveBeenCalled();
    expect(printToPdf).toHaveBeenCalledWith('<p>', 'INV/24/1', { width: 595, height: 842 });
    expect(CustomNativeModule.createFile).toHaveBeenCalledWith('/cache/a.pdf', 'INV-24-1');
    expect(showToast).not.toHaveBeenCalled();
  });

  test('shows a toast if it could not be created', async () => {
    jest.spyOn(console, 'warn').mockImplementation();
    const failed = (times: number) => {
      expect(showToast).toHaveBeenCalledTimes(times);
      expect(showToast).toHaveBeenLastCalledWith('Download Failed', { offset: 50 });
      expect(CustomNativeModule.createFile).not.toHaveBeenCalled();
    };
    await download({ html: '<p>' });
    failed(1);
    jest.mocked(printToPdf).mockRejectedValueOnce(new Error('full'));
    await download(receipt);
    failed(2);
    mockLevel = 32;
    jest.mocked(requestPermission).mockResolvedValueOnce('denied');
    await download(receipt);
    failed(3);
  });
});
