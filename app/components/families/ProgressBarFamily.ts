export * from '../progress/ProgressBars';
