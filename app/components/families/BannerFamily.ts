export { ConnectivityBanner, ToastMessage } from '../notices/Notices';
