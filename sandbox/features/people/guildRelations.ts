/** How guilds stand to each other. */
import { UnionModel } from '#net/models/UnionModel';
import type { Long } from '#platform/Long';
import { on } from '../../server/messages';
import type { Guild } from '../../world/Guild';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofEach } from '../../world/ofHero';
import { Walker } from '../../world/Walker';
import { findGuild, guildBean, isOfficer, officersOf, tellRelated, tellRelations } from './guildNews';
import { officeOf } from './guildOffice';
import { considers } from './manners';

const HOUR = 3_600_000;
const Lasts = { WAR: HOUR, ALLIANCE: 24 * HOUR } as const;
/** What the members of both hear when it is over, after the other's name. */
const OVER = { wars: '的交战结束了，再动手要加罪恶值', allies: '的结盟到期了' } as const;
const AGREED = 2;

/** The guilds that want an alliance with one. */
const offers = ofEach((_guild: Guild) => new Set<Guild>());

/**
 * Sends the whole list each time, also when it is empty, so it must run after each change to the
 * offers.
 */
function tellOffers(guild: Guild): void {
  for (const officer of officersOf(guild)) {
    officer.send(UnionModel, 122, [...offers(guild)].map(guildBean));
  }
}

when('entered', (hero) => {
  tellRelations(hero);
  if (hero.guild && isOfficer(hero)) tellOffers(hero.guild);
});

/** Two guilds are at war, or stand by each other, for a while. */
function relate(one: Guild, other: Guild, how: 'wars' | 'allies', lasts: number): void {
  const { world } = one.leader;
  const tell = () => [one, other].forEach(tellRelated);
  // What either has offered before is settled with it.
  for (const [guild, asking] of [
    [one, other],
    [other, one],
  ] as const)
    if (offers(guild).delete(asking)) tellOffers(guild);
  // Both guilds keep the same end under each other's key, and the two entries must be set and
  // deleted together. A war begun at 1,000 on the clock ends at 3,601,000.
  one[how].set(other, world.clock.now + lasts);
  other[how].set(one, world.clock.now + lasts);
  tell();
  world.clock.after(lasts, () => {
    // Either may be gone already.
    if (!one[how].delete(other)) return;
    other[how].delete(one);
    tell();
    for (const [guild, { name }] of [
      [one, other],
      [other, one],
    ] as const)
      for (const member of guild.members.keys()) member.inform(`和${name}${OVER[how]}`);
  });
}

/** Another guild that has nothing to do with one's own yet. */
function strangers(hero: Hero, unionId: Long): [own: Guild, other: Guild] | undefined {
  const own = officeOf(hero);
  const other = findGuild(hero, unionId);
  if (!own || !other || own === other) return undefined;
  // A direct alliance isn't the only bar: two guilds on the same side through others are turned
  // away too, with a message of their own.
  if (!own.wars.has(other) && !own.standsBy(other)) return [own, other];
  const isAlly = own.allies.has(other) ? '两家已经结盟' : '两家在同一个同盟里';
  hero.warn(own.wars.has(other) ? '两家正在交战' : isAlly);
  return undefined;
}

/** Why two guilds can't stand by each other: nobody fights his allies' allies. */
function quarrelBetween(own: Guild, other: Guild): string | undefined {
  const [one, foe] = own.warWith(other) ?? [];
  return one && foe && `${one.name}正和${foe.name}交战，现在结不了盟`;
}

// War needs no consent: relate runs at once, and it also drops alliance offers still open between
// the two.
on(UnionModel, 118, (hero, { unionId }) => {
  const [own, other] = strangers(hero, unionId) ?? [];
  if (!own || !other) return;
  relate(own, other, 'wars', Lasts.WAR);
  const rule = '，一小时内相斗不加罪恶值';
  for (const member of own.members.keys()) member.inform(`我们向${other.name}宣战了${rule}`);
  for (const member of other.members.keys()) member.warn(`${own.name}向你们宣战了${rule}`);
  // Their allies may stand by them.
  for (const [guild, foe] of [
    [own, other],
    [other, own],
  ] as const)
    for (const ally of guild.side.filter((one) => one !== guild))
      for (const member of ally.members.keys()) member.inform(`盟友${guild.name}和${foe.name}交战了${rule}`);
});

/**
 * Here own is the guild that was asked and other the one that asked. The offer goes first,
 * whatever the answer, so that a refusal leaves nothing to accept later.
 */
function answer(own: Guild, other: Guild, agrees: boolean): void {
  offers(own).delete(other);
  tellOffers(own);
  if (!agrees) {
    for (const officer of officersOf(other)) officer.warn(`${own.name}谢绝了结盟`);
    return;
  }
  relate(own, other, 'allies', Lasts.ALLIANCE);
  for (const [guild, ally] of [
    [own, other],
    [other, own],
  ] as const)
    for (const member of guild.members.keys()) member.inform(`我们和${ally.name}结盟了`);
}

on(UnionModel, 120, (hero, { unionId }) => {
  const [own, other] = strangers(hero, unionId) ?? [];
  if (!own || !other) return;
  const quarrel = quarrelBetween(own, other);
  if (quarrel) return hero.warn(quarrel);
  // An offer lies with the guild that is asked. Asking twice adds nothing to the set.
  offers(other).add(own);
  tellOffers(other);
  hero.inform(`已向${other.name}提出结盟`);
  const { leader } = other;
  // A leader who plays by himself answers after a pause of 1.2 to 4 seconds. A war may begin in
  // that time, so the quarrel is looked for again. If either hero has left the world by then, no
  // answer comes and the offer isn't removed here.
  if (leader instanceof Walker)
    considers(leader, hero, (agrees) => answer(other, own, agrees && !quarrelBetween(other, own)));
});

on(UnionModel, 121, (hero, { unionId, answer: given }) => {
  const own = officeOf(hero);
  // Only offers that lie with one's own guild are searched, so an unknown id ends here without a
  // word.
  const other = own && [...offers(own)].find(({ id }) => id.equals(unionId));
  if (!own || !other) return;
  const refusal = other.members.size === 0 ? '对方行会已经解散' : quarrelBetween(own, other);
  if (refusal && given === AGREED) hero.warn(refusal);
  // A yes that can't be carried out counts as a no: the offer is removed and the askers' officers
  // are told of a refusal.
  answer(own, other, given === AGREED && !refusal);
});
