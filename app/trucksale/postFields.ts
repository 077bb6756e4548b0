import { isAbsent } from '#/foundation/isAbsent';
import { isValidDecimalValue } from '#/foundation/numbers';
import { currentOwner } from '#/foundation/owner';
import type { Picture } from '#/platform/pictures';
import type { SalePlace, TruckModelOption, TruckSellPostDetails } from './records';

/** What an owner has typed and chosen for his post; pictures aside. */
export interface PostFields {
  isNew: boolean;
  place?: SalePlace;
  advertisingTitle: string;
  truckModel: string;
  /** the model was taken from the list, and with it these */
  haveSelectedFromTruckModelSuggestions: boolean;
  truckBrand: string;
  truckCategoryId?: number;
  truckSubCategoryId?: number;
  truckCapacity: string;
  truckSize: string;
  selectedManufacturingYear: number;
  advertisingDetails: string;
  truckPrice: string;
  mileage: string;
  selectedRegistrationYear: number;
  truckNumberVal: string;
  /** '1': a bank loan is running, '2': none, '': not said */
  bankloanInputValue: string;
  monthlyInstallment: string;
  videoLink: string;
  havePaperUpdated: boolean;
  additionalMobileNumber: string;
}

export const emptyFields: PostFields = {
  isNew: false,
  advertisingTitle: '',
  truckModel: '',
  haveSelectedFromTruckModelSuggestions: false,
  truckBrand: '',
  truckCapacity: '',
  truckSize: '',
  selectedManufacturingYear: 0,
  advertisingDetails: '',
  truckPrice: '',
  mileage: '',
  selectedRegistrationYear: 0,
  truckNumberVal: '',
  bankloanInputValue: '',
  monthlyInstallment: '',
  videoLink: '',
  havePaperUpdated: false,
  additionalMobileNumber: '',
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
  !!cleaned(fields.advertisingTitle) &&
  !!fields.truckModel &&
  !!fields.selectedManufacturingYear &&
  !!cleaned(fields.advertisingDetails) &&
  isNumber(fields.truckPrice) &&
  pictures.length > 0 &&
  fields.haveSelectedFromTruckModelSuggestions &&
  isNumber(fields.truckCapacity) &&
  isNumber(fields.truckSize);

/** The text of a video's address, as far as it can be told from it. */
export const isValidLink = (text: string) =>
  !text || /^(https?:\/\/|ftp:\/\/|www\.|mailto:|tel:)/.test(text);

const text = (value: unknown) => (value == null ? '' : String(value));

/** "3.5 ton 12 feet" in numbers. What a special body such as "dump truck" holds, its owner says. */
const sizeOf = (size: unknown) => {
  const [truckCapacity, , truckSize = ''] = text(size).split(' ');
  const isSpecial = truckCapacity === 'dump' || truckCapacity === 'trailer';
  return isSpecial ? { truckCapacity: '', truckSize: '' } : { truckCapacity, truckSize };
};

export const ofModel = (option: TruckModelOption): Partial<PostFields> => ({
  truckModel: option.Model,
  truckBrand: option.Brand,
  truckCategoryId: option.CategoryId,
  truckSubCategoryId: option.SubCategoryId,
  ...sizeOf(option.SubCategoryName),
  haveSelectedFromTruckModelSuggestions: true,
});

const numberOrNull = (text: string) => (text === '' ? null : Number(text));
const loanStatus: Record<string, string | undefined> = { 1: 'yes', 2: 'no' };

/** What a new post and a changed one are sent with alike. */
const common = (fields: PostFields) => ({
  title: cleaned(fields.advertisingTitle),
  description: cleaned(fields.advertisingDetails),
  price: numberOrNull(fields.truckPrice),
  created_from: 'app',
  user_phone: currentOwner()?.phone,
  user_additional_phone: fields.additionalMobileNumber,
  location_text: fields.place?.title,
  location_text_bn: fields.place?.titleBn,
  location_id: Number(fields.place?.id),
  location_type: fields.place?.type,
  registration_number: fields.truckNumberVal,
  manufacturing_year: fields.selectedManufacturingYear,
  registration_year: fields.selectedRegistrationYear,
  mileage: numberOrNull(fields.mileage),
  category_id: fields.truckCategoryId,
  sub_category_id: fields.truckSubCategoryId,
  model: fields.truckModel,
  brand: fields.truckBrand,
  size: `${Number(fields.truckCapacity)} ton ${Number(fields.truckSize)} feet`,
  video_link: fields.videoLink,
  loan_status: loanStatus[fields.bankloanInputValue] ?? null,
  loan_amount: numberOrNull(fields.monthlyInstallment),
  registration_paper_status: fields.havePaperUpdated ? 'updated' : 'no',
  product_condition: fields.isNew ? 'new' : 'used',
});

export const setCreatePostParameters = (fields: PostFields) => ({
  ...common(fields),
  user_id: currentOwner()?.user_id,
  user_details_id: currentOwner()?.user_details_id,
  user_name: currentOwner()?.name,
  color: null,
  quantity: 1,
  sl_no: null,
});

export type TruckSellPostParams = ReturnType<typeof setCreatePostParameters>;

/** The same for two posts that say the same, whoever has written them. */
export const versionOf = (fields: PostFields, images: string[]) =>
  JSON.stringify([{ ...common(fields), user_phone: undefined }, images]);

/**
 * The number for the name of the next picture, which none of the post may have had before: they are
 * counted on, whatever was removed.
 */
export const firstFreeName = (images: string[], used = 0) =>
  Math.max(
    used,
    images.length,
    ...images.map((address) => Number(/tbs(\d+)[^/\d]*$/.exec(address)?.[1] ?? -1) + 1),
  );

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

export const setUpdatedPostParameters = (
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
    advertisingTitle: text(post.title),
    truckModel: text(post.model),
    haveSelectedFromTruckModelSuggestions: true,
    truckBrand: text(post.brand),
    truckCategoryId: post.category_id,
    truckSubCategoryId: post.sub_category_id,
    ...sizeOf(post.size),
    selectedManufacturingYear: Number(post.manufacturing_year) || 0,
    advertisingDetails: text(post.description),
    truckPrice: text(post.price),
    mileage: post.mileage?.Valid ? text(post.mileage.Int64) : '',
    selectedRegistrationYear: Number(post.registration_year) || 0,
    truckNumberVal: text(post.registration_number),
    bankloanInputValue: post.loan_status === 'yes' ? '1' : post.loan_status === 'no' ? '2' : '',
    monthlyInstallment: post.loan_status === '' ? '' : text(post.loan_amount),
    videoLink: text(post.video_link),
    havePaperUpdated: post.registration_paper_status === 'updated',
    additionalMobileNumber: isAbsent(phone, '0') ? '' : text(phone),
  };
};
