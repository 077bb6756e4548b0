import { PdfFace } from './pdfFace';
import { PdfFile } from './pdfFile';

const pixels = 4 / 3; // of the browser to a point
const sharpness = 4;

const faces = [
  { name: 'NotoSansBengali_400Regular', weight: 400 },
  { name: 'NotoSansBengali_600SemiBold', weight: 600 },
];
const faceRules = () =>
  faces
    .map(
      ({ name, weight }) =>
        `@font-face{font-family:"Noto Sans Bengali";font-weight:${weight};src:url(${PdfFace.address(name)})}`,
    )
    .join('');

/** The colour as it looks on white paper; null for one that isn't seen. */
const ink = (colour: string, opacity: number): string | null => {
  const [red, green, blue, own = 1] = (colour.match(/[\d.]+/g) ?? []).map(Number);
  const alpha = own * opacity;
  if (!alpha) return null;
  return [red, green, blue].map((part) => (1 - alpha * (1 - part / 255)).toFixed(3)).join(' ');
};

const rounded = (x: number, y: number, width: number, height: number, radius: number) => {
  const r = Math.min(radius, width / 2, height / 2);
  if (!r) return `${x} ${y} ${width} ${height} re`;
  const [right, foot, c] = [x + width, y + height, r * 0.45];
  return [
    `${x + r} ${y} m ${right - r} ${y} l`,
    `${right - c} ${y} ${right} ${y + c} ${right} ${y + r} c ${right} ${foot - r} l`,
    `${right} ${foot - c} ${right - c} ${foot} ${right - r} ${foot} c ${x + r} ${foot} l`,
    `${x + c} ${foot} ${x} ${foot - c} ${x} ${foot - r} c ${x} ${y + r} l`,
    `${x} ${y + c} ${x + c} ${y} ${x + r} ${y} c h`,
  ].join(' ');
};

type Paint = (context: CanvasRenderingContext2D) => void | Promise<void>;

/** Copies what the browser has laid out in columns, each as large as a page. */
class PageCopy {
  private pages: string[][] = [[]];
  private onEveryPage: string[] = [];
  private pictures: { width: number; height: number; paint: Paint }[] = [];

  constructor(
    private readonly view: Window & typeof globalThis,
    private readonly size: { width: number; height: number },
    private readonly regular: PdfFace,
    private readonly bold: PdfFace,
  ) {}

  /** Draws at a place of the window, which `draw` is told as one of its page. */
  private put(left: number, isFixed: boolean, draw: (x: number) => string) {
    const { width } = this.size;
    const page = Math.max(0, Math.floor((left + 1) / width));
    while (this.pages.length <= page) this.pages.push([]);
    (isFixed ? this.onEveryPage : this.pages[page]).push(draw(left - page * width));
  }

  private picture(width: number, height: number, x: number, y: number, paint: Paint) {
    const number = this.pictures.push({ width, height, paint });
    return `q ${width} 0 0 ${-height} ${x} ${y + height} cm/P${number} Do Q`;
  }

  private box(element: Element, style: CSSStyleDeclaration, opacity: number, isFixed: boolean) {
    const ground = ink(style.backgroundColor, opacity);
    const radius = Number.parseFloat(style.borderTopLeftRadius);
    const sides = (['Top', 'Right', 'Bottom', 'Left'] as const).map((side) => ({
      thickness: Number.parseFloat(style[`border${side}Width`]),
      colour: ink(style[`border${side}Color`], opacity),
    }));
    if (!ground && !sides.some(({ thickness }) => thickness)) return;
    for (const { left, top, width, height } of element.getClientRects()) {
      this.put(left, isFixed, (x) => {
        const drawn = ground ? [`${ground} rg ${rounded(x, top, width, height, radius)} f`] : [];
        const [{ thickness: line, colour }] = sides;
        if (radius && line) {
          const frame = rounded(x + line / 2, top + line / 2, width - line, height - line, radius);
          return [...drawn, `${colour} RG ${line} w ${frame} S`].join('\n');
        }
        const edges = [
          (t: number) => `${x} ${top} ${width} ${t}`,
          (t: number) => `${x + width - t} ${top} ${t} ${height}`,
          (t: number) => `${x} ${top + height - t} ${width} ${t}`,
          (t: number) => `${x} ${top} ${t} ${height}`,
        ];
        sides.forEach(({ thickness, colour }, side) => {
          if (thickness && colour) drawn.push(`${colour} rg ${edges[side](thickness)} re f`);
        });
        return drawn.join('\n');
      });
    }
  }

  private text(node: Text, style: CSSStyleDeclaration, opacity: number, isFixed: boolean) {
    const face = Number(style.fontWeight) >= 600 ? this.bold : this.regular;
    const size = Number.parseFloat(style.fontSize);
    const spacing = Number.parseFloat(style.letterSpacing) || 0;
    const colour = ink(style.color, opacity);
    const range = node.ownerDocument.createRange();

    const write = (text: string, place: DOMRect) =>
      this.put(place.left, isFixed, (x) => {
        const foot = place.top + face.ascent(size);
        const written = face.write(text, size, x, foot, spacing);
        if (written) return `${colour} rg ${written}`;
        // A letter of another script, or one of the little pictures that people type.
        return this.picture(place.width, place.height, x, place.top, (context) => {
          context.font = `${style.fontWeight} ${size}px ${style.fontFamily}`;
          context.fillText(text, 0, face.ascent(size));
        });
      });

    // Word by word, and a word that goes on in the next line piece by piece.
    let piece = '';
    let place: DOMRect | undefined;
    const end = () => {
      if (place) write(piece, place);
      place = undefined;
      piece = '';
    };
    for (const { segment, index } of new Intl.Segmenter('bn').segment(node.data)) {
      range.setStart(node, index);
      range.setEnd(node, index + segment.length);
      const sign = range.getBoundingClientRect();
      const isBlank = !segment.trim() || !sign.width;
      if (isBlank || (place && place.top !== sign.top)) end();
      if (isBlank) continue;
      piece += segment;
      place = new DOMRect(
        place?.left ?? sign.left,
        sign.top,
        sign.right - (place?.left ?? sign.left),
        sign.height,
      );
    }
    end();
  }

  private drawing(element: SVGElement, isFixed: boolean) {
    const { left, top, width, height } = element.getBoundingClientRect();
    const source = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(element))}`;
    this.put(left, isFixed, (x) =>
      this.picture(width, height, x, top, async (context) => {
        const image = new Image();
        image.src = source;
        await image.decode();
        context.drawImage(image, 0, 0, width, height);
      }),
    );
  }

  copy(element: Element, opacity = 1, inFixed = false) {
    const style = this.view.getComputedStyle(element);
    const seen = opacity * Number(style.opacity);
    const isFixed = inFixed || style.position === 'fixed';
    if (element instanceof this.view.SVGElement) {
      this.drawing(element, isFixed);
      return;
    }
    this.box(element, style, seen, isFixed);
    for (const child of element.childNodes) {
      if (child instanceof this.view.Text) this.text(child, style, seen, isFixed);
      else if (child instanceof this.view.Element) this.copy(child, seen, isFixed);
    }
  }

  async finish(): Promise<Blob> {
    const file = new PdfFile();
    const fonts = await Promise.all([this.regular, this.bold].map((face) => face.addTo(file)));
    const pictures = this.pictures.map(async ({ width, height, paint }, index) => {
      const canvas = document.createElement('canvas');
      canvas.width = Math.ceil(width * sharpness);
      canvas.height = Math.ceil(height * sharpness);
      const context = canvas.getContext('2d') as CanvasRenderingContext2D;
      context.fillStyle = 'white';
      context.fillRect(0, 0, canvas.width, canvas.height);
      context.fillStyle = 'black';
      context.scale(canvas.width / width, canvas.height / height);
      await paint(context);
      const { data } = context.getImageData(0, 0, canvas.width, canvas.height);
      const colours = new Uint8Array(canvas.width * canvas.height * 3);
      for (let from = 0, to = 0; from < data.length; from += 4, to += 3) {
        colours.set(data.subarray(from, from + 3), to);
      }
      const about = `/Type/XObject/Subtype/Image/Width ${canvas.width}/Height ${canvas.height}/ColorSpace/DeviceRGB/BitsPerComponent 8`;
      return `/P${index + 1} ${await file.addStream(colours, about)} 0 R`;
    });
    const resources = file.add(
      `<</Font<<${fonts.join('')}>>/XObject<<${(await Promise.all(pictures)).join('')}>>>>`,
    );
    const [width, height] = [this.size.width / pixels, this.size.height / pixels];
    for (const page of this.pages) {
      // In the browser's measure, which counts from the top.
      const scale = `${1 / pixels} 0 0 ${-1 / pixels} 0 ${height} cm`;
      const drawn = [scale, ...page, ...this.onEveryPage].join('\n');
      file.addPage(width, height, await file.addStream(drawn), resources);
    }
    return file.finish();
  }
}

const isPageRule = (rule: CSSRule): rule is CSSPageRule => rule.cssText.startsWith('@page');

/** Lets the browser lay the page out as it would to print it, and copies that into a PDF file. */
export const pdfOf = async (
  html: string,
  points: { width: number; height: number },
): Promise<Blob> => {
  const size = { width: points.width * pixels, height: points.height * pixels };
  const frame = document.createElement('iframe');
  Object.assign(frame.style, {
    position: 'fixed',
    left: '-10000px',
    width: `${size.width}px`,
    height: `${size.height}px`,
    border: 0,
  });
  frame.setAttribute('sandbox', 'allow-same-origin');
  frame.srcdoc = html.replace('</head>', `<style>${faceRules()}</style></head>`);
  try {
    const loaded = new Promise((resolve) => {
      frame.onload = resolve;
    });
    document.body.append(frame);
    const [regular, bold] = await Promise.all([
      ...faces.map(({ name }) => PdfFace.load(name)),
      loaded as Promise<never>,
    ]);
    const page = frame.contentDocument as Document;
    await Promise.all([...page.fonts].map((face) => face.load()));

    const rules = [...page.styleSheets].flatMap(({ cssRules }) => [...cssRules]);
    const margin = Number.parseFloat(rules.find(isPageRule)?.style.marginTop ?? '0') * pixels;
    Object.assign(page.documentElement.style, { height: '100%', overflow: 'hidden' });
    Object.assign(page.body.style, {
      height: `${size.height - margin}px`,
      marginTop: `${margin}px`,
      columns: `${size.width}px`,
      columnGap: 0,
      columnFill: 'auto',
    });
    const view = frame.contentWindow as Window & typeof globalThis;
    for (const element of page.body.querySelectorAll<HTMLElement>('*')) {
      const { breakBefore, breakAfter } = view.getComputedStyle(element);
      if (breakBefore === 'page') element.style.breakBefore = 'column';
      if (breakAfter === 'page') element.style.breakAfter = 'column';
    }
    const copy = new PageCopy(view, size, regular, bold);
    copy.copy(page.body);
    return await copy.finish();
  } finally {
    frame.remove();
  }
};
