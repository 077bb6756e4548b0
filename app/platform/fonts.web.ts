const faces = {
  normal: `url(${require('../assets/fonts/Bangla-Regular.woff2')})`,
  bold: `url(${require('../assets/fonts/Bangla-Bold.woff2')})`,
};

const bangla = 'U+0964-0965, U+0980-09FF, U+200C-200D, U+25CC';
const alike = ['Roboto', 'Helvetica Neue', 'Arial', 'Liberation Sans', 'DejaVu Sans'];

/**
 * "Roboto" is what most texts ask for, by name or through the list that stands for the system's own
 * face, and few machines have it, or any Bangla face. So the name is made up here: the Latin letters
 * from the nearest face of the machine, the Bangla ones from ours.
 */
export const loadFonts = async (): Promise<void> => {
  for (const [weight, face] of Object.entries(faces)) {
    const add = (name: string, source: string, unicodeRange?: string) =>
      document.fonts.add(new FontFace(name, source, { weight, unicodeRange, display: 'swap' }));
    const suffix = weight === 'bold' ? ' Bold' : '';
    add('KohinoorBangla-Regular', face);
    add('Roboto', [...alike.map((name) => `local("${name}${suffix}")`), face].join());
    add('Roboto', face, bangla);
  }
  await document.fonts.load('16px Roboto', 'ক');
};
