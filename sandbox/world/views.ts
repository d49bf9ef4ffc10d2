import type { Reply } from '#net/defineModel';
import type { ChatModel } from '#net/models/ChatModel';
import type { Hero } from './Hero';

type Share = Partial<Reply<typeof ChatModel, 7>>;
const shares: ((hero: Hero) => Share)[] = [];

/** Says what a feature adds to what others see of a hero when they look at him. */
export const reveal = (share: (hero: Hero) => Share): void => void shares.push(share);

export const viewOf = (hero: Hero): Share =>
  Object.assign({}, ...shares.map((share) => share(hero))) as Share;
