import type { Routes } from '../routes.ts';

const creditLimit = 5000;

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
  'POST appApi/ownerDueBalanceWarning': ({ owner }) => ({
    qv_status: 1000,
    is_warning_needed: owner.info.balance < -creditLimit,
    credit_limit: creditLimit,
    shifting_credit_limit: creditLimit,
  }),
};
