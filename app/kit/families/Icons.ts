export * from '#/components/icons/Icons';
