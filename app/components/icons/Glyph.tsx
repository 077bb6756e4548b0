import type { ColorValue } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { glyphs } from './glyphs';
import { shapes } from './shapes';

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
    <Path d={shapes[glyphs[name]]} fill={color} />
  </Svg>
);
