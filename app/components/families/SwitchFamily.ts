export * from '../switches/Switches';
