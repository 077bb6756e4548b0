import { readDateTime } from '#/foundation/dates';
import { type GpsPlaybackPoint, getAngleFromLatLng } from '#/foundation/gpsHelpers';
import { between, turned } from '#/gps/GpsMarker';
import type { Place } from '#/platform/map/types';

/** A whole day passes in a minute and a half, but no leg is over before one has looked. */
const shortestPlay = 15_000;
/** Nobody wants to watch a truck stand. */
const hasteAtStops = 8;

/** What is played: the points of the day from one to another. */
export interface Stretch {
  points: GpsPlaybackPoint[];
  from: number;
  to: number;
  /** how many times as fast as the truck drove */
  speed: number;
}

export interface PlayTimeline {
  /** clock times as the points have them, or "null" for the whole day */
  start: string;
  end: string;
}

/** Today is filled up until midnight with the last that was heard of the truck, which is no drive. */
const lastOf = (points: GpsPlaybackPoint[]) => {
  const last = points.at(-1);
  const end = readDateTime(last?.gps_date_time ?? last?.created_on);
  if (!last || !end || end.getTime() < Date.now()) return Math.max(0, points.length - 1);
  const copied = ['created_on_time', 'latitude', 'longitude'] as const;
  return points.findLastIndex((point) => copied.some((field) => point[field] !== last[field])) + 1;
};

/** The part of the day to play, as places in the list of points. */
export const stretchOf = (points: GpsPlaybackPoint[], { start, end }: PlayTimeline) => {
  const first = points.findIndex((point) => point.formatted_time === start);
  const last = points.findLastIndex((point) => point.formatted_time === end);
  const from = Math.max(0, first);
  return { from, to: last > from ? last : Math.max(from, lastOf(points)) };
};

export type Fix = Place & { heading: number };

/** Where the truck was at each point; one without a place, or a heading, has those before it. */
export const trackOf = (latitudes: number[], longitudes: number[]): Fix[] => {
  const isKnown = (i: number) => !!latitudes[i] && !!longitudes[i];
  const first = latitudes.findIndex((_, i) => isKnown(i));
  let last = first;
  const places =
    first < 0
      ? []
      : latitudes.map((_, i): Place => {
          if (isKnown(i)) last = i;
          return { latitude: latitudes[last], longitude: longitudes[last] };
        });
  let heading = 0;
  return places.map((place, i) => {
    const next = places[i + 1] ?? place;
    const moves = next.latitude !== place.latitude || next.longitude !== place.longitude;
    if (moves) heading = getAngleFromLatLng(place, next);
    return { ...place, heading };
  });
};

/** A moment lies between two points of the day: 7.5 is half-way from the eighth to the ninth. */
export const fixAt = (track: Fix[], moment: number): Fix => {
  const from = track[Math.floor(moment)];
  const to = track[Math.ceil(moment)];
  const share = moment % 1;
  return { ...between(from, to, share), heading: turned(from.heading, to.heading, share) };
};

export const momentAfter = (
  moment: number,
  elapsed: number,
  { points, from, to, speed }: Stretch,
) => {
  const pace = Math.min(speed / 60_000, (to - from) / shortestPlay);
  const haste = points[Math.floor(moment)].stop_id ? hasteAtStops : 1;
  return Math.min(to, moment + elapsed * pace * haste);
};
