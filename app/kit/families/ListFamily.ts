export {
  ListChips,
  ListGuidelines,
  ListInfo,
  ListLocation,
  ListSteps,
} from '#/components/lists/Lists';
export { ListCardSlot } from '#/shell/home/ListCardSlot';
