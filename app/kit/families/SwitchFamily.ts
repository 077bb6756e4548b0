export * from '#/components/switches/Switches';
