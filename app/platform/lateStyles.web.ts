import { StyleSheet } from 'react-native';

const { create } = StyleSheet;

/** A browser makes rules of its page of every style, and a scene never draws all that its modules have. */
const createWhenUsed = (styles: Record<string, object>) => {
  const late = {};
  for (const name of Object.keys(styles)) {
    let made: object | undefined;
    const get = () => {
      made ??= create({ [name]: styles[name] })[name];
      return made;
    };
    Object.defineProperty(late, name, { get, enumerable: true });
  }
  return late;
};

Object.assign(StyleSheet, { create: createWhenUsed });
