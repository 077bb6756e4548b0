import type { TextKey } from '#/foundation/i18n';
import type { Id } from '#/foundation/records';

type Amount = number | undefined;

/** How a fare is split up. A row without an amount does not concern the trip. */
export interface FareSplit {
  heading: TextKey;
  amount: Amount;
  rows: readonly (readonly [title: TextKey, amount: Amount])[];
}

/** The rows of a split, in their order. */
export const rowsOf = (amounts: {
  ownerGets: Amount;
  customerPays: Amount;
  qvPays: Amount;
  serviceCharge: Amount;
}): FareSplit['rows'] => [
  ['ZADiv_PaymentBreakDown', amounts.ownerGets],
  ['Tripfinishpage_Custome_will_pay_you', amounts.customerPays],
  ['Tripfinishpage_Qorvan_will_pay_you', amounts.qvPays],
  ['Card_PaymentBreakDown_ServiceCharge', amounts.serviceCharge],
];

/** The amount of the first case that holds. */
export const firstOf = (...cases: [holds: unknown, amount: Amount][]) =>
  cases.find(([holds]) => holds)?.[1];

/** The fields as numbers: null counts as nothing, and what the record lacks is no number. */
export const amountsOf = <Field extends string>(
  record: { [field in Field]?: Id | null },
  fields: readonly Field[],
) =>
  Object.fromEntries(fields.map((field) => [field, Number(record[field])])) as {
    [field in Field]: number;
  };

/** Whether the record has the amount at all, be it nothing. */
export const isPresent = (amount: number) => !Number.isNaN(amount);
