import { BkashIcon, NagadIcon } from './Icons';

export const getPaymentMethodIcon = (method?: string | null) => {
  if (method === 'bkash') return <BkashIcon />;
  if (method === 'nagad') return <NagadIcon />;
};
