import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { QuestionIcon, QuestionIconFill } from '#/components/icons/Icons';
import { Settings } from '#/components/theme/Settings';
import { H6, TextPrimary } from '#/components/typography/Typography';
import { getDateTimeInDetailsForAncilleries } from '#/foundation/dates';
import { ownerId } from '#/foundation/owner';
import type { PostFaqItem } from './records';

// An empty text is an answer too.
export const isAnswered = ({ answer }: PostFaqItem) => answer != null;

/** Who sees which questions: his own, and those that were published or answered. */
export const splitFaq = (faqList: PostFaqItem[], viewer = ownerId()) => {
  const isPublic = (item: PostFaqItem) => item.status === 'published' || isAnswered(item);
  const isOwn = ({ buyer_id }: PostFaqItem) => String(buyer_id) === String(viewer);
  return {
    faqList,
    buyerFaqList: faqList.filter(isOwn),
    otherBuyersFaqList: faqList.filter(
      (item) => isAnswered(item) || (!isOwn(item) && item.status === 'published'),
    ),
    publishedFaqList: faqList.filter(isPublic),
    notAnsweredList: faqList.filter((item) => !isAnswered(item)),
  };
};
export type FaqLists = ReturnType<typeof splitFaq>;

const Line = ({
  Icon,
  text,
  name,
  time,
}: {
  Icon: typeof QuestionIcon;
  text: string;
  name?: string;
  time?: string;
}) => (
  <View style={styles.line}>
    <Icon width={18} height={18} />
    <View style={styles.texts}>
      <H6 textTitle={text} textStyle={styles.black} />
      <TextPrimary
        textTitle={[name, getDateTimeInDetailsForAncilleries(time)].filter(Boolean).join(' - ')}
        textStyle={styles.grey}
      />
    </View>
  </View>
);

/** A question with its answer, and with what can be done about it. */
export const QuestionAnswerListItem = ({
  item,
  children,
}: {
  item: PostFaqItem;
  children?: ReactNode;
}) => (
  <View style={styles.item}>
    <Line
      Icon={QuestionIcon}
      text={item.question}
      name={item.buyer_name}
      time={item.question_time}
    />
    {isAnswered(item) && (
      <Line
        Icon={QuestionIconFill}
        text={item.answer ?? ''}
        name={item.seller_name}
        time={item.answering_time}
      />
    )}
    {children}
  </View>
);

const styles = StyleSheet.create({
  item: {
    gap: 10,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: Settings.colorGrayLightest,
  },
  line: { flexDirection: 'row', gap: 10 },
  texts: { flex: 1 },
  black: { color: Settings.colorBlack },
  grey: { color: Settings.colorGreyDark },
});
