export { SeperatorWithText } from '../chips/Chips';
