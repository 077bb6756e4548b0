import type { ColorValue } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { shapes } from '#/components/icons/shapes';

// They take the colour of the field that they stand in. From Material Design Icons, like the icons.
const glyphs = {
  magnify: shapes.magnify,
  'eye-off': shapes['eye-off'],
  'information-outline': shapes['information-outline'],
  caretdown: shapes['menu-down'],
  eye: 'M12 9a3 3 0 0 0-3 3a3 3 0 0 0 3 3a3 3 0 0 0 3-3a3 3 0 0 0-3-3m0 8a5 5 0 0 1-5-5a5 5 0 0 1 5-5a5 5 0 0 1 5 5a5 5 0 0 1-5 5m0-12.5C7 4.5 2.73 7.61 1 12c1.73 4.39 6 7.5 11 7.5s9.27-3.11 11-7.5c-1.73-4.39-6-7.5-11-7.5',
  send: 'm2 21l21-9L2 3v7l15 2l-15 2z',
  'calendar-blank':
    'M19 19H5V8h14m-3-7v2H8V1H6v2H5c-1.11 0-2 .89-2 2v14a2 2 0 0 0 2 2h14a2 2 0 0 0 2-2V5a2 2 0 0 0-2-2h-1V1',
  'calendar-range':
    'M9 10H7v2h2zm4 0h-2v2h2zm4 0h-2v2h2zm2-7h-1V1h-2v2H8V1H6v2H5a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h14a2 2 0 0 0 2-2V5a2 2 0 0 0-2-2m0 16H5V8h14z',
  download: 'M5 20h14v-2H5m14-9h-4V3H9v6H5l7 7z',
};

export type GlyphName = keyof typeof glyphs;

export const Glyph = ({
  name,
  size = 24,
  color,
}: {
  name: GlyphName;
  size?: number;
  color?: ColorValue;
}) => (
  <Svg width={size} height={size} viewBox="0 0 24 24">
    <Path d={glyphs[name]} fill={color} />
  </Svg>
);
