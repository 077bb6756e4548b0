import { navigation } from '../navigation';
import { AnalyticsService } from './AnalyticsService';

const most = 20;
const longest = 1000;
const tokens = /eyJ[\w.-]+/g;

/** Each once a run: a report that is itself rejected would else bring the next one. */
const told = new Set<string>();

/** Reports an error of which nobody else has heard. */
export const reportRejection = (reason: any) => {
  const error = String(reason?.stack ?? reason?.message ?? reason)
    .replace(tokens, '…')
    .slice(0, longest);
  if (told.has(error) || told.size >= most) return;
  told.add(error);
  AnalyticsService.AnalyticsAppCrash('Rejected Promise', navigation.currentScene() ?? 'NA', {
    error,
  });
};
