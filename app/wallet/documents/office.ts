// The bundler puts the values in place of these very words, so each stands here in full.
export const office = {
  address: process.env.EXPO_PUBLIC_OFFICE_ADDRESS ?? '',
  phone: process.env.EXPO_PUBLIC_OFFICE_PHONE ?? '',
};
