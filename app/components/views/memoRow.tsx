import { type ComponentType, memo, useRef, useState } from 'react';
import { globalState } from '#/foundation/globalState';

/**
 * A row of a long list, which is drawn again only when what it shows has changed: the functions that
 * lists hand over anew at each of their drawings stop here.
 */
export const memoRow = <Props extends object>(Row: ComponentType<Props>) => {
  const Content = memo(Row) as ComponentType<any>;
  return (props: Props) => {
    const latest = useRef<any>(props);
    latest.current = props;
    const [steady] = useState<Record<string, unknown>>({});
    const shown: any = { ...props };
    for (const name of Object.keys(shown)) {
      if (typeof shown[name] !== 'function') continue;
      steady[name] ??= (...given: unknown[]) => latest.current[name]?.(...given);
      shown[name] = steady[name];
    }
    return <Content key={globalState.lan} {...shown} />;
  };
};
