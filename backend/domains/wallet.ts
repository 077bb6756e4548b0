import type { Routes } from '../routes.ts';
import { slice } from '../world.ts';

const creditLimit = 5000;

/** The mobile-money numbers on which an owner is paid; only his active ones count. */
export const paymentMethods = slice((world) =>
  ['active', 'active', 'deleted'].map((status, index) => ({
    payment_method_id: index + 1,
    user_details_id: world.owners[0].info.user_details_id,
    payment_method: index ? 'nagad' : 'bkash',
    phone_number: `0180000000${index + 1}`,
    status,
  })),
);

export const routes: Routes = {
  // What the owner owes stands in the company's ledger, what he has earned in the transport ledger.
  'GET qv_transaction/owner/:id/balance': ({ owner }) => ({
    qv_status: 1000,
    cash_balance: { available_balance: Math.min(owner.info.balance, 0) },
    credit_balance: {
      available_balance: Math.max(owner.info.balance, 0),
      current_balance: Math.max(owner.info.balance, 0) + 500,
    },
  }),
  'POST appApi/getOwnerPaymentMethods': ({ owner, world }) => ({
    qv_status: 1000,
    payment_methods: paymentMethods(world).filter(
      (method) => method.user_details_id === owner.info.user_details_id,
    ),
  }),
  'POST appApi/ownerDueBalanceWarning': ({ owner }) => ({
    qv_status: 1000,
    is_warning_needed: owner.info.balance < -creditLimit,
    credit_limit: creditLimit,
    shifting_credit_limit: creditLimit,
  }),
};
