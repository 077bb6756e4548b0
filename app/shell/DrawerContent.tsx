export const DrawerContent = (_: any) => null;
