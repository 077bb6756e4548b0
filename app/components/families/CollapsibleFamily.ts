export { Collapsible } from '../lists/Collapsible';
