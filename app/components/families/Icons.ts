export * from '../icons/Icons';
