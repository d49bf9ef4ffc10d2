import { ItemColumn } from '#config/rows/item';
import { ArtifactHelp } from '#config/rows/killVip';
import { title_type } from '#logic/states';
import { attributesAtRate, writeAttributes } from '#logic/text/attributes';
import { ChongwuModel } from '#net/models/ChongwuModel';
import { SlaveModel } from '#net/models/SlaveModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { artifacts } from '../../world/artifacts';
import { attributesFor, boon } from '../../world/boons';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { command, summon } from '../../world/summons';
import { onUse } from '../../world/useItem';
import { wornBy } from './looks';
import { paysStep } from '../../world/paysStep';

/** Items of this kind bring the pet that they name. */
const PACT = 19;
export const PET = 6302;
/** Every level makes a pet stronger by this share. */
const PER_LEVEL = 0.1;
/** What a pet gives with the help of an artifact, in ten-thousandths. */
const HELPED = 11_000;

const pets = ofHero(() => ({ cfgId: 0 }));
const rowOf = (hero: Hero) => content.tables.chongWu[pets(hero).cfgId];

export const petLevel = (hero: Hero): number => rowOf(hero)?.level ?? 0;

const tell = (hero: Hero): void => hero.send(ChongwuModel, 1, pets(hero).cfgId);
on(ChongwuModel, 5, tell);

/** Has another pet, or the same at another level: it comes at once. */
function keep(hero: Hero, cfgId: number): void {
  pets(hero).cfgId = cfgId;
  hero.refresh();
  call(hero);
  tell(hero);
}

/** It comes in what its master has put on it. */
function call(hero: Hero): void {
  const row = rowOf(hero);
  if (!row) return;
  const worn = content.tables.title[hero.shown.get(title_type.pet) ?? 0]?.model;
  const model = Number(worn) || row.model;
  summon(hero, { monsterId: PET, name: row.name, model, strength: 1 + row.level * PER_LEVEL });
}
wornBy(title_type.pet, call);

on(ChongwuModel, 3, (hero, { petId }) => {
  const row = content.tables.chongWu[petId];
  if (row?.level === 0 && !rowOf(hero) && hero.pays(row.cost)) keep(hero, petId);
});

/** Another kind takes over the level of the first. */
on(ChongwuModel, 4, (hero, { petId }) => {
  const [before, row] = [rowOf(hero), content.tables.chongWu[petId]];
  if (!before || !row || row.type === before.type || row.level !== before.level) return;
  if (hero.pays(row.cost)) keep(hero, petId);
});

on(ChongwuModel, 2, (hero) => {
  const row = rowOf(hero);
  if (row && paysStep(hero, row.nextId, { cost: row.costitem })) keep(hero, row.nextId);
});

onUse(PACT, (hero, row) => {
  if (rowOf(hero)) {
    hero.warn('已经有宠物了');
    return 0;
  }
  keep(hero, Number(row[ItemColumn.useParam]));
  return 1;
});

boon((hero) => {
  const own = attributesFor(hero, rowOf(hero)?.attr);
  const isHelped = artifacts(hero).level >= ArtifactHelp.PET;
  return [writeAttributes(attributesAtRate(own, isHelped ? HELPED : 10_000))];
});

on(SlaveModel, 1, (hero, { command: order }) => command(hero, order));
