/** A file name without what file systems refuse; invoice numbers come with slashes. */
export const documentName = (name: string): string =>
  String(name)
    .replace(/[\\/:*?"<>|]+/g, '-')
    .trim() || 'document';
