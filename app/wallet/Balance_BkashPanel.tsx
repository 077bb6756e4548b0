import { bkashPage } from './dues/paymentServices';
import { SslCommercePanel } from './SslCommercePanel';

interface Props {
  amount: number;
  /** the owner's access token, by which the page knows him */
  jwt: string;
  movement?: string;
}

/** The page on which dues are paid through bKash. */
export const Balance_BkashPanel = ({ amount, jwt, movement }: Props) => (
  <SslCommercePanel
    url={bkashPage(amount, jwt)}
    fromPage="PaymentPortal"
    service="bkash"
    movement={movement}
    beginsPayment
  />
);
