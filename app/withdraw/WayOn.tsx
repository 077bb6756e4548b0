import type { ComponentProps } from 'react';
import { usePressLock } from '#/components/buttons/usePressLock';
import { CardHelp } from '#/components/cards/ActionCards';

/** A row that leads on. A double tap opens one page. */
export const WayOn = ({ onPress, ...row }: ComponentProps<typeof CardHelp>) => {
  const { run } = usePressLock(1000);
  return <CardHelp {...row} onPress={() => run(onPress)} />;
};
