import type { EdgePadding, Place } from './types';

/** About a kilometre: nobody wants to see the roof of a truck that stands alone. */
const leastSpan = 0.01;

/** The south-west and the north-east corner around all of them. */
export const cornersAround = (places: Place[]): [Place, Place] => {
  const around = (axis: keyof Place) => {
    const values = places.map((place) => place[axis]);
    const from = values.reduce((a, b) => Math.min(a, b));
    const to = values.reduce((a, b) => Math.max(a, b));
    const more = Math.max(0, leastSpan - (to - from)) / 2;
    return [from - more, to + more];
  };
  const [south, north] = around('latitude');
  const [west, east] = around('longitude');
  return [
    { latitude: south, longitude: west },
    { latitude: north, longitude: east },
  ];
};

/** A map that has no room left inside its padding refuses to move, on the phone with a crash. */
export const paddingWithin = (
  { top, right, bottom, left }: EdgePadding,
  size: { width: number; height: number },
): EdgePadding => {
  const down = Math.min(1, (size.height * 0.6) / (top + bottom || 1));
  const across = Math.min(1, (size.width * 0.6) / (left + right || 1));
  return { top: top * down, bottom: bottom * down, left: left * across, right: right * across };
};
