export { TabBarShowing } from '#/components/Showcases';
export * from '#/components/tabs/TabBars';
