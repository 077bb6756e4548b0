import { type ComponentType, useEffect, useState } from 'react';
import { Login } from '#/auth/Login';
import { DrawerScene } from './DrawerScene';
import { OpeningScene } from './OpeningScene';
import { type SceneKey, scenes, screenNameOf } from './scenes';

type Screen = ComponentType<any>;

const load = async (name: string): Promise<Screen> => {
  // The application begins with one of these, so they come with it. Home has the drawer beside it.
  if (name === 'ScreenRoute') return DrawerScene;
  if (name === 'Login') return Login;
  const key = name as SceneKey;
  return (await scenes[key]())[screenNameOf(key)];
};
const screens: Record<string, Screen> = {};

/** The screen of a scene, whose module is loaded when it is first asked for. */
export const loadScreen = async (name: string): Promise<Screen> => {
  screens[name] ??= await load(name);
  return screens[name];
};

/** React's `lazy` would hold a screen back for 300 ms whenever it doesn't come at once. */
export const useScreen = (name: string): Screen => {
  const [Screen, setScreen] = useState<Screen | undefined>(() => screens[name]);
  useEffect(() => {
    if (Screen) return;
    loadScreen(name).then(
      (screen) => setScreen(() => screen),
      // Thrown while drawing, it is reported like every other failure of a scene.
      (error) =>
        setScreen(() => {
          throw error;
        }),
    );
  }, [name, Screen]);
  return Screen ?? OpeningScene;
};
