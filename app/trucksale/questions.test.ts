import { globalState } from '#/foundation/globalState';
import { splitFaq } from './questions';
import type { PostFaqItem } from './records';

const item = (faq_id: string, more: Partial<PostFaqItem>): PostFaqItem => ({
  faq_id,
  product_id: 1,
  question: '',
  buyer_id: 2,
  ...more,
});

test('others see a question once it is published or answered', () => {
  globalState.globalUserInformation = { user_details_id: 1 } as never;
  const { buyerFaqList, otherBuyersFaqList, publishedFaqList, notAnsweredList } = splitFaq([
    item('new', {}),
    item('published', { status: 'published', answer: null }),
    item('answered', { answer: 'yes' }),
    item('answered with nothing', { answer: '' }),
    item('own', { buyer_id: '1' }),
    item('own published', { buyer_id: '1', status: 'published' }),
    item('own answered', { buyer_id: '1', answer: 'yes' }),
  ]);
  const ids = (list: PostFaqItem[]) => list.map(({ faq_id }) => faq_id);
  const answered = ['answered', 'answered with nothing', 'own answered'];
  expect(ids(buyerFaqList)).toEqual(['own', 'own published', 'own answered']);
  expect(ids(otherBuyersFaqList)).toEqual(['published', ...answered]);
  expect(ids(publishedFaqList).sort()).toEqual(['published', 'own published', ...answered].sort());
  expect(ids(notAnsweredList)).toEqual(['new', 'published', 'own', 'own published']);
});
