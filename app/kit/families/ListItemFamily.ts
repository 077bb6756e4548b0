export * from '#/components/lists/ListItems';
