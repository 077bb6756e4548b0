export { Collapsible } from '#/components/lists/Collapsible';
