export * from '#/components/avatars/Avatars';
export { AvatarShowing } from '#/components/Showcases';
