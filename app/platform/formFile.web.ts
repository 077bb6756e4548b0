import type { FilePart } from './formFile';

export type { FilePart };

export const appendFile = async (form: FormData, field: string, { uri, name, type }: FilePart) => {
  const bytes = await (await fetch(uri)).arrayBuffer();
  form.append(field, new Blob([bytes], { type }), name);
};
