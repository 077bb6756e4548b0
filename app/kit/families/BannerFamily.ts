export { ConnectivityBanner, ToastMessage } from '#/components/notices/Notices';
