import { useContext, useEffect } from 'react';
import { SceneInFront } from '#/components/modals/SceneModal';
import { preventScreenshots } from '#/platform/screenshots';

/** Stands beside what nobody else may see. Other scenes can be photographed, also over this one. */
export const NoScreenshots = () => {
  const isInFront = useContext(SceneInFront);
  useEffect(() => (isInFront ? preventScreenshots() : undefined), [isInFront]);
  return null;
};
