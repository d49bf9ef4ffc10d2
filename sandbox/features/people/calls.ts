/** Horns that call the others to where one stands, and members of a guild who need help. */
import { ItemColumn } from '#config/rows/item';
import { PlayModel } from '#net/models/PlayModel';
import { UnionModel } from '#net/models/UnionModel';
import { on } from '../../server/messages';
import { Hero } from '../../world/Hero';
import { when } from '../../world/happenings';
import { nextId } from '../../world/ids';
import { refusalOf } from '../../world/travel';
import { onUse } from '../../world/useItem';
import { Walker } from '../../world/Walker';
import { mayCall } from './guildNews';

/**
 * The key under which the handler below is registered; the row's own id then tells the two horns
 * apart.
 */
const HORNS = 13;
const Horn = { TEAM: 8276, GUILD: 8277 } as const;

type Tell = (other: Hero, place: { mapId: number; x: number; y: number }) => void;

/** Of those who may come, players are asked whether they follow; people who play by themselves do. Says whether there are any. */
function call(hero: Hero, companions: Iterable<Hero>, tell: Tell): boolean {
  // Nobody is called unless at least one listener is online and the caller stands in a shared
  // place. One refused companion doesn't stop the rest.
  const { place, x, y, world } = hero;
  const others = [...companions].filter(
    (other) => other !== hero && world.heroes.has(other) && !other.isAway,
  );
  // A place passes only if it is the very one the world lists under its id, since the invitation
  // carries no more than that id and a spot.
  const isPublic = place && world.places.get(place.id) === place;
  if (!isPublic) hero.warn('这里叫不来人');
  else if (others.length === 0) hero.warn('没有人能听见');
  if (!isPublic || others.length === 0) return false;
  // A refusal is the text of its reason, so having one bars the companion and the same text is
  // shown to the caller.
  const barred = others.filter((other) => refusalOf(other, place.id));
  const [first] = barred;
  if (first) {
    // With three barred, the first is named and "等3人" follows; with one, the name stands alone.
    const who = first.name + (barred.length > 1 ? `等${barred.length}人` : '');
    hero.warn(`${who}来不了：${refusalOf(first, place.id)}`);
  }
  const coming = others.filter((other) => !barred.includes(other));
  for (const other of coming) {
    // Each walker sets out after his own random delay of one to five seconds, so they don't all
    // start together.
    if (other instanceof Walker) world.clock.after(world.between(1000, 5000), () => other.hurryTo(hero));
    else tell(other, { mapId: place.id, x, y });
  }
  // False here means that everybody was barred, which keeps the guild horn below from being spent.
  return coming.length > 0;
}

const callTeam = (hero: Hero): boolean =>
  call(hero, hero.team?.members ?? [], (other, at) =>
    other.send(PlayModel, 38, { roleId: hero.lid, roleName: hero.name, ...at }),
  );

function callGuild(hero: Hero): boolean {
  // A hero without a guild passes this check and hears from the empty list that nobody is
  // listening.
  if (hero.guild && !mayCall(hero)) {
    hero.warn('你没有召集行会的权限');
    return false;
  }
  return call(hero, hero.guild?.members.keys() ?? [], (other, at) =>
    other.send(UnionModel, 52, { roleName: hero.name, ...at }),
  );
}

onUse(HORNS, (hero, row) => {
  const isForTeam = row[ItemColumn.id] === Horn.TEAM;
  return Number((isForTeam ? callTeam : callGuild)(hero));
});

on(UnionModel, 51, (hero) => {
  if (hero.bag.count(Horn.GUILD) === 0) return hero.warn('没有行会召集令');
  // The horn is taken after the call, and only if somebody could be asked or sent.
  if (callGuild(hero)) hero.bag.take(Horn.GUILD, 1);
});

const NEW = 1;

/** Whom another guild's player strikes down on the common maps, for him his guild is asked. */
when('died', (hero, killer) => {
  const { guild, place, x, y } = hero;
  // A killer without a guild counts as a stranger too, while a death by anything but a hero asks
  // nobody.
  if (!guild || !place?.row.convene || !(killer instanceof Hero) || killer.guild === guild) return;
  const infos = { recordId: nextId(), seekerId: hero.lid, seekerName: hero.name, mapId: place.id, x, y };
  for (const member of guild.members.keys())
    if (member !== hero) member.send(UnionModel, 91, { type: NEW, infos });
});
