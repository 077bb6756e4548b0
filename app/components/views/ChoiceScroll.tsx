import { createContext, type RefObject, useContext, useRef } from 'react';
import {
  type HostInstance,
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
} from 'react-native';

const ChosenRow = createContext<RefObject<HostInstance | null> | undefined>(undefined);

/** The `ref` of a row that may be the chosen one. */
export const useChosenRow = (isChosen: boolean) => {
  const chosen = useContext(ChosenRow);
  return isChosen ? chosen : undefined;
};

/** Opens where the chosen row can be seen, however many stand above it. */
export const ChoiceScroll = ({ children, ...props }: ScrollViewProps) => {
  const scroller = useRef<ScrollViewInstance>(null);
  const chosen = useRef<HostInstance>(null);
  const hasOpened = useRef(false);

  const showChosen = () => {
    if (hasOpened.current) return;
    hasOpened.current = true;
    scroller.current?.measureInWindow((_left, top, _width, height) =>
      chosen.current?.measureInWindow((_x, y, _rowWidth, rowHeight) => {
        if (y + rowHeight <= top + height) return;
        // Rows above it tell that the list begins earlier.
        scroller.current?.scrollTo({ y: y - top - 2 * rowHeight, animated: false });
      }),
    );
  };
  return (
    <ScrollView ref={scroller} {...props} onContentSizeChange={showChosen}>
      <ChosenRow value={chosen}>{children}</ChosenRow>
    </ScrollView>
  );
};
