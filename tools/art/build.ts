/** Draws everything that the client shows, from the sources in `content/art` and `content/maps`. */
import { coming, isMeant } from '../content/coming';
import type { Output } from '../content/Output';
import { creatureJobs } from './creatures/list';
import { effectJobs } from './effects/list';
import { figureJobs } from './figures/list';
import { buildGround } from './ground/list';
import { iconJobs } from './icons/list';
import { forgetOld, isDrawn, type Job, readDrawing } from './jobs';
import { pictureJobs } from './pictures/list';
import { portraitJobs } from './portraits/list';
import { soundJobs } from './sounds/list';
import { vistaJobs } from './vistas/list';
import { Workshop } from './Workshop';

const scenes = [
  ['start', 'img/bg_zd_1'],
  ['roles', 'img/bg_role'],
  ['loading', 'img/bg_loading_01'],
  ['title', 'img/logo'],
  ['ages', ...[1, 2, 3].map((n) => `qufu_resource1/assets/bg_sl_0${n}`)],
].map(([make, ...makes]): Job => ({ painter: 'scenes', input: { make }, makes }));

/** The start page. Nobody sees the game before it. */
const START = ['img/bg_zd_1', 'img/logo', ...[1, 2, 3].map((n) => `qufu_resource1/assets/bg_sl_0${n}`)];

/** What a new player comes to next: his role, and the town. */
const NEXT = [
  'img/',
  'qufu_resource1/',
  'resource/assets/ui/hud',
  'resource/assets/ui/chat',
  'resource/assets/map/1001/',
  'resource/assets/minimap/1001',
  'resource/assets/portrait/',
  // Plain clothes, hair, and the people of the town.
  ...[9001, 9002, 5101, 5102].map((id) => `resource/assets/model/${id}`),
  ...Array.from({ length: 12 }, (_, i) => `resource/assets/model/${8001 + i}`),
];
const isAmong = (job: Job, places: readonly string[]): boolean =>
  job.makes.some((path) => isMeant(`${path}.`, places));

/** `early`: only the start page, and what is drawn already; the rest is to come. Says whether this is all. */
export async function buildArt(out: Output, early = false): Promise<boolean> {
  const jobs = [
    ...creatureJobs(),
    ...figureJobs(),
    ...effectJobs(),
    ...iconJobs(),
    ...pictureJobs(),
    ...portraitJobs(),
    ...soundJobs(),
    ...scenes,
    ...vistaJobs(),
  ];
  for (const { resources = [] } of jobs) for (const entry of resources) out.resource(entry);
  const shop = new Workshop((job) => isAmong(job, NEXT));
  const put: Output['file'] = (path, content) => {
    out.file(path, content);
    coming.put(path, content);
  };
  const isWanted = (job: Job): boolean => !early || isDrawn(job) || isAmong(job, START);
  const now = jobs.filter(isWanted);
  const [left] = await Promise.all([
    buildGround(put, shop, isWanted),
    shop.draw(now).then((drawn) => {
      for (const file of drawn) for (const [path, content] of readDrawing(file)) out.file(path, content);
    }),
  ]);
  shop.close();
  forgetOld();
  for (const job of jobs) if (!now.includes(job)) left.push(...job.makes);
  if (left.length > 0) coming.open(left);
  return left.length === 0;
}
