import { bkashPage } from './dues/merchants';
import { SslCommercePanel } from './SslCommercePanel';

interface Props {
  amount: number;
  /** the owner's access token, by which the page knows him */
  jwt: string;
}

/** The page on which dues are paid through bKash. */
export const Balance_BkashPanel = ({ amount, jwt }: Props) => (
  <SslCommercePanel url={bkashPage(amount, jwt)} fromPage="PaymentPortal" beginsPayment />
);
