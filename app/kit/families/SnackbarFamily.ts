export {
  Snackbar,
  SnackbarNoInternet,
  SnackbarProcessFailure,
  SnackbarWithIcon,
} from '#/components/notices/Notices';
