export { AdditionalServiceGrid, AdditionalServiceList } from '../services/AdditionalServices';
