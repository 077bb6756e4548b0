export * from '../lists/ListItems';
