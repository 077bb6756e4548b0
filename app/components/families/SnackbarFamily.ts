export {
  Snackbar,
  SnackbarNoInternet,
  SnackbarProcessFailure,
  SnackbarWithIcon,
} from '../notices/Notices';
