import type { Id } from '#/foundation/records';

// Names are the back end's.

/** A post as the lists have it. */
export interface TruckSellPostSummary {
  product_id: number;
  title?: string;
  price?: Id;
  model?: string;
  size?: string;
  mileage?: Id | null;
  location_text?: string;
  location_text_bn?: string;
  image?: string | null;
  create_date?: string;
}

export interface TruckSellPostDetails {
  product_id: number;
  product_details_id?: Id;
  category_id?: number;
  sub_category_id?: number;
  title?: string;
  description?: string;
  price?: number | null;
  brand?: string;
  model?: string;
  size?: string;
  manufacturing_year?: Id;
  registration_year?: Id;
  registration_number?: string;
  registration_paper_status?: string;
  mileage?: { Valid: boolean; Int64: number } | null;
  product_condition?: string;
  loan_status?: string | null;
  loan_amount?: number | null;
  location_text?: string;
  location_text_bn?: string;
  location_id?: Id;
  location_type?: string;
  video_link?: string;
  user_id?: Id;
  user_details_id?: Id;
  user_name?: string;
  user_phone?: string;
  user_additional_phone?: Id;
  user_image?: string;
  create_date?: string;
  [kept: string]: any;
}

export interface TruckSellPost {
  /** 1: there is no such post */
  null_status?: number;
  product_details?: TruckSellPostDetails | null;
  product_image?: string[] | null;
}

export type TruckSellPostStatus = 'active' | 'pending';
export interface TruckSellPostQuery {
  offset?: number;
  userDetailsID?: Id;
  size?: string;
  brand?: string;
  model?: string;
  location?: string;
  sort?: string;
  status?: TruckSellPostStatus;
}
export interface TruckSellPostListAnswer {
  /** null when none fits */
  products?: TruckSellPostSummary[] | null;
}

/** Of a model that somebody sells. */
export interface ActiveTruckModelEntry {
  model?: string;
}

export interface TruckModelOption {
  Model: string;
  Brand: string;
  CategoryId: number;
  SubCategoryId: number;
  /** "3.5 ton 12 feet", or a special body such as "dump truck 6 wheeler" */
  SubCategoryName: string;
}
export interface TruckBrandEntry {
  brand: string;
  brand_bn: string;
}

export interface TruckPostFeedback {
  feedback: string;
  feedbackReason: string;
  productId: Id;
}

export interface PostFaqItem {
  /** '' while it is new */
  faq_id: Id;
  product_id: number;
  truck_model?: string;
  buyer_id?: Id;
  buyer_name?: string;
  question: string;
  answer?: string | null;
  seller_id?: Id;
  seller_name?: string;
  status?: string;
  question_time?: string;
  answering_time?: string;
}

/** What the application's sale posts know of a place. */
export interface SalePlace {
  title: string;
  titleBn: string;
  id: number;
  type: 'union' | 'district' | 'division';
}
