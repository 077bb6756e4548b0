import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Svg, { Path, type SvgProps } from 'react-native-svg';
import { forms } from './forms';
import { shapes } from './shapes';
import type { Layer, Picture } from './table';

export interface IconProps extends Omit<SvgProps, 'width' | 'height' | 'style'> {
  width?: number | string;
  height?: number | string;
  style?: StyleProp<ViewStyle>;
}

const paths: Record<string, string> = { ...shapes, ...forms };

function drawLayer([shape, fill, size = 24, x = 12, y = 12]: Layer, index: number) {
  const scale = size / 24;
  return (
    <Path
      key={index}
      d={paths[shape]}
      fill={fill}
      fillRule={shape in forms ? 'evenodd' : 'nonzero'}
      transform={[scale, 0, 0, scale, x - size / 2, y - size / 2]}
    />
  );
}

export function makeIcon(picture: Picture) {
  let layers: ReactNode;
  return ({ width, height, style, ...more }: IconProps) => {
    const [size, ...drawn] = picture;
    const [ownWidth, ownHeight, view] = typeof size === 'number' ? [size, size, '0 0 24 24'] : size;
    layers ??= (drawn as Layer[]).map(drawLayer);
    // Given in the style, the opacity would count twice on the phone: for the box and for its content.
    const { opacity, ...box } = StyleSheet.flatten(style) ?? {};
    return (
      <Svg
        viewBox={view}
        opacity={opacity as number}
        {...more}
        width={Number.parseFloat(String(width ?? ownWidth))}
        height={Number.parseFloat(String(height ?? ownHeight))}
        style={[styles.box, box]}
      >
        {layers}
      </Svg>
    );
  };
}

const styles = StyleSheet.create({ box: { flexShrink: 0 } });
