import type { ReactNode } from 'react';

// What shows only an icon has a name that a screen reader can say, or it doesn't compile.

export type Captioned =
  | { buttonTitle: string | number | null | undefined; accessibilityLabel?: string }
  | { buttonTitle?: undefined; accessibilityLabel: string };

export type Labelled<Icon extends string, Label extends string, Drawn = ReactNode> =
  | ({ [name in Icon]?: undefined } & { [name in Label]?: string })
  | ({ [name in Icon]: Drawn } & { [name in Label]: string });

/** `Omit` that keeps such a choice. */
export type Without<Props, Name extends string> = Props extends unknown ? Omit<Props, Name> : never;
