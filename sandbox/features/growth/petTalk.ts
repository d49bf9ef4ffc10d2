import { SoulPetModel } from '#net/models/SoulPetModel';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { companionOf } from '../../world/summons';
import { PET } from './pet';

const lines = {
  won: ['刚才那一口是我咬的。', '记我一半功劳。', '它先瞪我的！', '这个不好吃，换一个。'],
  hurt: ['你流血了，我先躲躲？', '撑住，我去找根棍子。', '快跑！我在前面垫后。'],
  grown: ['长本事了，晚饭加个菜？', '我也长了，长毛了。'],
} as const;

/** How seldom it speaks, in milliseconds, and after how many of the fights. */
const PAUSE = 40_000;
const AFTER_FIGHT = 0.2;
/** The share of his health below which it worries about its master. */
const BADLY = 0.4;

const speeches = ofHero(() => ({ nextAt: 0 }));

/** Everybody who sees the pet reads it. */
function speak(hero: Hero, about: keyof typeof lines): void {
  const { world } = hero;
  const pet = companionOf(hero, PET);
  if (!pet?.place || pet.isDead || world.clock.now < speeches(hero).nextAt) return;
  speeches(hero).nextAt = world.clock.now + PAUSE;
  pet.place.tell(pet, SoulPetModel, 3, { lid: pet.lid, text: world.pick(lines[about]) });
}

when('killed', (hero) => {
  if (hero.world.chance(AFTER_FIGHT)) speak(hero, 'won');
});
when('hurt', (hero) => {
  if (hero.hp < hero.maxHp * BADLY) speak(hero, 'hurt');
});
when('levelled', (hero) => speak(hero, 'grown'));
