import { isAbsent } from '#/foundation/isAbsent';
import { isValidDecimalValue } from '#/foundation/numbers';
import { currentOwner } from '#/foundation/owner';
import type { Picture } from '#/platform/pictures';
import type { SalePlace } from './FilterSheets';
import type { TruckModelOption, TruckSellPostDetails } from './records';

/** What an owner has typed and chosen for his post; pictures aside. */
export interface PostFields {
  isNew: boolean;
  place?: SalePlace;
  title: string;
  model: string;
  /** the model was taken from the list, and with it these */
  isKnownModel: boolean;
  brand: string;
  categoryId?: number;
  subCategoryId?: number;
  capacity: string;
  length: string;
  manufacturingYear: number;
  description: string;
  price: string;
  mileage: string;
  registrationYear: number;
  truckNumber: string;
  /** '1': a bank loan is running, '2': none, '': not said */
  loan: string;
  installment: string;
  video: string;
  havePaperUpdated: boolean;
  otherPhone: string;
}

export const emptyFields: PostFields = {
  isNew: false,
  title: '',
  model: '',
  isKnownModel: false,
  brand: '',
  capacity: '',
  length: '',
  manufacturingYear: 0,
  description: '',
  price: '',
  mileage: '',
  registrationYear: 0,
  truckNumber: '',
  loan: '',
  installment: '',
  video: '',
  havePaperUpdated: false,
  otherPhone: '',
};

/** one that was picked here, or the address of one that the post has had before */
export type PostPicture = Picture | string;
export const isPicked = (picture: PostPicture): picture is Picture => typeof picture !== 'string';
export const mostPictures = 5;

/** Without blank lines that nobody reads. */
export const cleaned = (text: string) => text.trim().replace(/(\r?\n){2,}/g, '\n');

const isNumber = (text: string) => text !== '' && isValidDecimalValue(text);

/** What a post can't do without. */
export const isComplete = (fields: PostFields, pictures: readonly PostPicture[]) =>
  !!fields.place?.titleBn &&
  !!cleaned(fields.title) &&
  !!fields.model &&
  !!fields.manufacturingYear &&
  !!cleaned(fields.description) &&
  isNumber(fields.price) &&
  pictures.length > 0 &&
  fields.isKnownModel &&
  isNumber(fields.capacity) &&
  isNumber(fields.length);

/** The text of a video's address, as far as it can be told from it. */
export const isValidLink = (text: string) =>
  !text || /^(https?:\/\/|ftp:\/\/|www\.|mailto:|tel:)/.test(text);

const text = (value: unknown) => (value == null ? '' : String(value));

/** "3.5 ton 12 feet" in numbers. What a special body such as "dump truck" holds, its owner says. */
const sizeOf = (size: unknown) => {
  const [capacity, , length = ''] = text(size).split(' ');
  const isSpecial = capacity === 'dump' || capacity === 'trailer';
  return isSpecial ? { capacity: '', length: '' } : { capacity, length };
};

export const ofModel = (option: TruckModelOption): Partial<PostFields> => ({
  model: option.Model,
  brand: option.Brand,
  categoryId: option.CategoryId,
  subCategoryId: option.SubCategoryId,
  ...sizeOf(option.SubCategoryName),
  isKnownModel: true,
});

const numberOrNull = (text: string) => (text === '' ? null : Number(text));
const loanStatus: Record<string, string | undefined> = { 1: 'yes', 2: 'no' };

/** What a new post and a changed one are sent with alike. */
const common = (fields: PostFields) => ({
  title: cleaned(fields.title),
  description: cleaned(fields.description),
  price: numberOrNull(fields.price),
  created_from: 'app',
  user_phone: currentOwner()?.phone,
  user_additional_phone: fields.otherPhone,
  location_text: fields.place?.title,
  location_text_bn: fields.place?.titleBn,
  location_id: Number(fields.place?.id),
  location_type: fields.place?.type,
  registration_number: fields.truckNumber,
  manufacturing_year: fields.manufacturingYear,
  registration_year: fields.registrationYear,
  mileage: numberOrNull(fields.mileage),
  category_id: fields.categoryId,
  sub_category_id: fields.subCategoryId,
  model: fields.model,
  brand: fields.brand,
  size: `${Number(fields.capacity)} ton ${Number(fields.length)} feet`,
  video_link: fields.video,
  loan_status: loanStatus[fields.loan] ?? null,
  loan_amount: numberOrNull(fields.installment),
  registration_paper_status: fields.havePaperUpdated ? 'updated' : 'no',
  product_condition: fields.isNew ? 'new' : 'used',
});

export const newPostParams = (fields: PostFields) => ({
  ...common(fields),
  user_id: currentOwner()?.user_id,
  user_details_id: currentOwner()?.user_details_id,
  user_name: currentOwner()?.name,
  color: null,
  quantity: 1,
  sl_no: null,
});

/** The same for two posts that say the same, whoever has written them. */
export const versionOf = (fields: PostFields, images: string[]) =>
  JSON.stringify([{ ...common(fields), user_phone: undefined }, images]);

/** What the form has no field for goes back as it came. */
const kept = [
  'create_date',
  'expiration_date',
  'hot_item',
  'is_approved',
  'product_status',
  'quantity',
  'reason',
  'updated_by',
  'user_details_id',
  'user_id',
  'user_image',
  'user_name',
];

export const changedPostParams = (
  fields: PostFields,
  post: TruckSellPostDetails,
  { deleted_images, mandatory }: { deleted_images: string[]; mandatory: 'yes' | 'no' },
) => ({
  ...Object.fromEntries(kept.map((name) => [name, post[name]])),
  ...common(fields),
  deleted_images,
  publishing_date: post.product_details_id,
  product_id: Number(post.product_id),
  updated_on: new Date().toDateString(),
  mandatory,
});

export const fieldsOf = (post: TruckSellPostDetails): PostFields => {
  const phone = post.user_additional_phone;
  return {
    isNew: post.product_condition === 'new',
    place: {
      title: text(post.location_text),
      titleBn: text(post.location_text_bn),
      id: Number(post.location_id),
      type: post.location_type as SalePlace['type'],
    },
    title: text(post.title),
    model: text(post.model),
    isKnownModel: true,
    brand: text(post.brand),
    categoryId: post.category_id,
    subCategoryId: post.sub_category_id,
    ...sizeOf(post.size),
    manufacturingYear: Number(post.manufacturing_year) || 0,
    description: text(post.description),
    price: text(post.price),
    mileage: post.mileage?.Valid ? text(post.mileage.Int64) : '',
    registrationYear: Number(post.registration_year) || 0,
    truckNumber: text(post.registration_number),
    loan: post.loan_status === 'yes' ? '1' : post.loan_status === 'no' ? '2' : '',
    installment: post.loan_status === '' ? '' : text(post.loan_amount),
    video: text(post.video_link),
    havePaperUpdated: post.registration_paper_status === 'updated',
    otherPhone: isAbsent(phone, '0') ? '' : text(phone),
  };
};
