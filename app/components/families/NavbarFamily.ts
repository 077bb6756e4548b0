export * from '../menubars/NavBars';
