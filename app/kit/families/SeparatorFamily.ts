export { SeperatorWithText } from '#/components/chips/Chips';
