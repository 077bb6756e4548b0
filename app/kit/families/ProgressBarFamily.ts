export * from '#/components/progress/ProgressBars';
