export { Chips } from '../chips/Chips';
