export * from '../avatars/Avatars';
