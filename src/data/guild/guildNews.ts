import type { Reply } from '#net/defineModel';
import type { UnionModel } from '#net/models/UnionModel';

/** What the server tells of guilds, by the number of the message. */
export type Guild<N extends keyof (typeof UnionModel)['replies']> = Reply<typeof UnionModel, N>;

/** The guild's own notification: its pages draw themselves anew. */
export const CHANGED = 43;
