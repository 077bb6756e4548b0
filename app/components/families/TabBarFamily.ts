export * from '../tabs/TabBars';
