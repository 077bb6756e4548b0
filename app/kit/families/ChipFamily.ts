export { Chips } from '#/components/chips/Chips';
