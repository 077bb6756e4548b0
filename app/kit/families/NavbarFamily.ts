export * from '#/components/menubars/NavBars';
