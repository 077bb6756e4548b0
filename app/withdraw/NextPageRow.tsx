import type { ComponentProps } from 'react';
import { usePressLock } from '#/components/buttons/usePressLock';
import { CardHelp } from '#/components/cards/ActionCards';

/** Row that opens another page, only once after a double tap. */
export const NextPageRow = ({ onPress, ...row }: ComponentProps<typeof CardHelp>) => {
  const { run } = usePressLock(1000);
  return <CardHelp {...row} onPress={() => run(onPress)} />;
};
