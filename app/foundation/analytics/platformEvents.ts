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

/** A key composed of what the back end says. Of other parts the compiler knows which texts they can be. */
export const composedEventKey = (text: string): FbEventKey | undefined => {
  if (FbEventTable.has(text as FbEventKey)) return text as FbEventKey;
  console.warn(`No event has the key "${text}"`);
  return undefined;
};

/** Reports what the owner did to the platform and to our own analytics. */
export const FB_EVENT = (
  eventKey: FbEventKey | undefined,
  given?: FbEventProperty[] | Record<string, unknown>,
): void => {
  const event = eventKey && FbEventTable.get(eventKey);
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
