import type { ReactNode } from 'react';

/** A browser keeps its page clear of all bars, and to measure them makes it lay out the page twice. */
export const WindowWithBars = ({ children }: { children: ReactNode }) => children;
export const useSystemBars = () => null;
