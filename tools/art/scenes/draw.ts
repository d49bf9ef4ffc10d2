/** Paints the pictures behind the login page, the choice of a role and the loading bar, and the game's title. */
import type { Drawing } from '../jobs';
import { HEIGHT, WIDTH } from './air';
import { start, roles, loading } from './pictures';
import { ages } from './ages';
import { title } from './title';
import { createCanvas } from '@napi-rs/canvas';

export interface SceneInput {
  make: 'start' | 'roles' | 'loading' | 'title' | 'ages';
}

const painted = {
  start: ['img/bg_zd_1.jpg', start],
  roles: ['img/bg_role.jpg', roles],
  loading: ['img/bg_loading_01.jpg', loading],
} as const;

export async function drawScene({ make }: SceneInput): Promise<Drawing> {
  if (make === 'title') return title();
  if (make === 'ages') return ages();
  const [path, paint] = painted[make];
  const canvas = createCanvas(WIDTH, HEIGHT);
  paint(canvas.getContext('2d'));
  return [[path, await canvas.encode('jpeg', 64)]];
}
