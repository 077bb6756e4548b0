export {
  AdditionalServiceGrid,
  AdditionalServiceList,
} from '#/components/services/AdditionalServices';
