import { ofHero } from './ofHero';

/** The artifacts that a hero has activated, one after another, and whether he has had today's reward. */
export const artifacts = ofHero(() => ({ level: 0, isRewarded: false }));
