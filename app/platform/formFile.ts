import { File } from 'expo-file-system';

export interface FilePart {
  uri: string;
  name: string;
  type: string;
}

/** Adds a file of the phone to a form; its bytes are read when the form is sent. */
export const appendFile = async (form: FormData, field: string, { uri, ...about }: FilePart) => {
  form.append(field, { ...about, bytes: () => new File(uri).bytes() } as unknown as Blob);
};
