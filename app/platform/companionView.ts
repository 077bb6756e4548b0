import type { ComponentType } from 'react';
import {
  codegenNativeCommands,
  findNodeHandle,
  requireNativeComponent,
  UIManager,
} from 'react-native';

/** A view that the host application brings along, or null. */
export const companionView = (name: string): ComponentType<any> | null =>
  UIManager.hasViewManagerConfig(name) ? requireNativeComponent(name) : null;

const commands = codegenNativeCommands<
  Record<string, (view: any, handle: number | null | undefined) => void>
>({
  supportedCommands: ['onReadyView', 'create'],
});

export const sendCommand = (view: any, command: 'onReadyView' | 'create'): void => {
  if (view) commands[command](view, findNodeHandle(view));
};
