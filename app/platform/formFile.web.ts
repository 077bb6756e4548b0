import type { FilePart } from './formFile';

export type { FilePart };

export const appendFile = async (form: FormData, field: string, { uri, name, type }: FilePart) => {
  const response = await fetch(uri);
  if (!response.ok) throw new Error(`The file at ${uri} answers ${response.status}`);
  form.append(field, new Blob([await response.arrayBuffer()], { type }), name);
};
