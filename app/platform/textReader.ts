export interface TextReader {
  /** the text of the picture, line by line */
  read(uri: string): Promise<string>;
  close(): void;
}

/** Reads the text off pictures, with what the phone brings along for that. */
export const openTextReader = (): TextReader => ({
  read: async (uri) => {
    const { default: TextRecognition } = await import('@react-native-ml-kit/text-recognition');
    return (await TextRecognition.recognize(uri)).text;
  },
  close() {},
});
