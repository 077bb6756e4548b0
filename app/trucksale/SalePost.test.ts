import { useBackend } from '#/testing/useBackend';
import { SalePost } from './SalePost';
import { TruckBuySellService } from './TruckBuySellService';

const backend = useBackend();
beforeEach(() => void backend.signIn('01700000001'));

const update = 'PUT qv_ancillaries/products/:id';
const upload = 'POST qv_ancillaries/products/upload-image';

const picture = (name: string) => ({
  uri: `data:image/png;base64,${name}`,
  name,
  mime: 'image/png',
  size: 1,
  width: 1,
  height: 1,
});
/** The post is opened for a change, as the form does it. */
const edit = async () => {
  const service = new TruckBuySellService({ checkErrorNetOrApi: () => {} }, 'test');
  const files = {
    restore: async <Kept>(pictures: Kept) => pictures,
    during: <Answer>(answer: Promise<Answer>) => answer,
  };
  const post = new SalePost(service, files, 56);
  expect(await post.begin()).toBe(true);
  return post;
};
const imagesOf = async () => {
  const { pictures } = await edit();
  return pictures.length;
};

it.each([
  ['the changes', update],
  ['the pictures', upload],
])('goes on with what was written when the answer to %s got lost', async (_, lost) => {
  const post = await edit();
  const before = post.pictures.length;
  post.set({ advertisingTitle: 'নতুন' });
  post.setPictures([...post.pictures, picture('new')]);
  backend.loseAnswer(lost);
  expect(await post.send()).not.toBe('whole');

  backend.mend(lost);
  const again = await edit();
  if (!again.found) throw new Error('The draft is gone');
  await again.resume(again.found);
  expect(again.fields.advertisingTitle).toBe('নতুন');
  expect(again.pictures).toHaveLength(before + 1);
  expect(await again.send()).toBe('whole');
  expect((await edit()).found).toBeUndefined();
  expect(await imagesOf()).toBe(before + 1);
});

it('gives no picture a name that the post has had', async () => {
  const send = jest.spyOn(TruckBuySellService.prototype, 'postTruckImagesInAdvertisement');
  const post = await edit();
  const before = post.pictures.length;
  const [first, ...others] = post.pictures;
  expect(first).toBeTruthy();
  post.setPictures([...others, picture('a')]);
  backend.answer(upload, { status: 400 });
  expect(await post.send()).toBe('without pictures');
  backend.mend(upload);
  expect(await post.send()).toBe('whole');
  // The first of them is numbered on from the pictures that the post had.
  expect(send.mock.calls.map(([, number]) => number)).toEqual([before, before + 1]);
});
