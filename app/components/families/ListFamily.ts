export { ListChips, ListGuidelines, ListInfo, ListLocation, ListSteps } from '../lists/Lists';
