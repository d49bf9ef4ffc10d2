import type { RowOf } from '#config/tables';
import { content } from '../content';
import type { Hero } from './Hero';
import { ofHero } from './ofHero';

/** The artifacts that a hero has activated, one after another, and whether he has had today's reward. */
export const artifacts = ofHero(() => ({ level: 0, isRewarded: false }));

/** What his last artifact helps with. */
export const artifactOf = (hero: Hero): RowOf<'killVip'> | undefined =>
  content.tables.killVip[artifacts(hero).level];
