import { BlackEllipse, GreenEllipse, RedEllipse, YellowEllipse } from './Icons';

/** The dot of a tracked truck, by its status. */
export const trackerDots: Record<string, typeof GreenEllipse | undefined> = {
  active: GreenEllipse,
  inactive: RedEllipse,
  expired: YellowEllipse,
  new: BlackEllipse,
};
