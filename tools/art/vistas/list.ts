/** The scenes to draw: one for each family of features. */
import { families } from '../../content/skins/families';
import type { Job } from '../jobs';

export const vistaJobs = (): Job[] =>
  Object.keys(families).map((name) => {
    const path = `resource/assets/scene/${name}`;
    return {
      painter: 'vistas',
      input: { name },
      files: [`vistas/places/${name}.ts`],
      makes: [path],
      resources: [{ name: `scene_${name}`, type: 'image', url: `${path}.webp` }],
    };
  });
