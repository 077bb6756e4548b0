export { TabBarShowing } from '#/components/Showcases';
export * from '#/components/tabs/TabBars';
export { Tabs } from '#/components/tabs/Tabs';
