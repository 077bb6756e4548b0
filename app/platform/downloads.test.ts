import { downloadWith } from './downloads';

const bytes = (text: string) => new TextEncoder().encode(text);
const answer = (status: number, pieces: string[], ends = true) => {
  const body = new ReadableStream({
    start(controller) {
      for (const piece of pieces) controller.enqueue(bytes(piece));
      if (ends) controller.close();
    },
  });
  return { ok: status === 200, status, body } as Response;
};

const write = jest.fn(async () => undefined);
const download = () => downloadWith(write)('https://host/file', 'file', { stallAfter: 50 });
const fetching = jest.spyOn(globalThis, 'fetch');

beforeEach(() => write.mockClear());
afterAll(() => fetching.mockRestore());

it('writes the complete response', async () => {
  fetching.mockResolvedValue(answer(200, ['[1,', '2,', '3]']));
  expect(await download()).toEqual({ status: 200, bytesWritten: 7 });
  expect(write).toHaveBeenCalledWith('file', bytes('[1,2,3]'));
});

it.each([
  ['stops in the middle', () => Promise.resolve(answer(200, ['[1,'], false))],
  ['never begins', () => new Promise<Response>(() => undefined)],
])('fails and writes nothing when the response %s', async (_, respond) => {
  fetching.mockImplementation(respond);
  await expect(download()).rejects.toThrow('stalled');
  expect(write).not.toHaveBeenCalled();
});

it('does not store the text of a refusal as the file', async () => {
  fetching.mockResolvedValue(answer(403, ['refused']));
  expect(await download()).toEqual({ status: 403, bytesWritten: 0 });
  expect(write).not.toHaveBeenCalled();
});
