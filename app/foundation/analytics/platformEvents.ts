import { CustomNativeModule } from '#/platform/nativeCompanion';
import { AnalyticsService } from './AnalyticsService';
import { type FbEventKey, FbEventTable } from './FbEventTable';

export interface FbEventProperty {
  name: string;
  value: string;
}

const pairsOf = (given: FbEventProperty[] | Record<string, unknown> = []): FbEventProperty[] =>
  Array.isArray(given)
    ? given
    : Object.entries(given).map(([name, value]) => ({ name, value: String(value ?? '') }));

/** Reports what the owner did to the platform and to our own analytics; a key without a row to nobody. */
export const FB_EVENT = (
  // Some keys are composed of data, so any text may come.
  eventKey: FbEventKey | (string & {}),
  given?: FbEventProperty[] | Record<string, unknown>,
): void => {
  const event = FbEventTable.get(eventKey);
  if (!event) return;
  const { name, page } = event;
  try {
    const properties = pairsOf(given);
    if (properties.length) CustomNativeModule.EventFbWithProps(name, page, properties);
    else CustomNativeModule.EventFb(name, page);
    AnalyticsService.Analytics('event', page, 'NA', {
      eventName: name,
      ...(properties.length && { properties }),
    });
  } catch {
    // An event lost is not worth a word to the owner.
  }
};
