import { isBossRow } from '#logic/maps/bossTypes';
import { HomeRightActiveType } from '#logic/maps/HomeRightActiveType';
import { isInInstance } from '#logic/maps/instances';
import { JOINED_CASTLE } from '#logic/maps/joinedCastle';
import { cm, emIns, gd } from '#registry';
import type { Entity } from './entity/Entity';
import { EntityKind } from './EntityKind';
import type { MonsterObject } from './record/MonsterObject';
import type { PlayerObject } from './record/PlayerObject';

/** Whom the hero's attacks may strike. Modes 5 and 6 are not in use. */
export const FightMode = {
  PEACE: 0,
  GROUP: 1,
  GUILD: 2,
  GOOD_AND_EVIL: 3,
  ALL: 4,
  ALLIANCE: 7,
  CAMP: 8,
  LEAGUE: 9,
} as const;

/** From this value on a name is coloured, and its bearer fair game for the righteous. */
const EVIL = 100;
/** Types of monsters. A player's skill has called the second; the first with an owner is the cart that he escorts. */
const [ORDINARY, SUMMONED] = [1, 10];

/** Whether the hero and another player fight on one side in a mode. */
export function isFriend(hero: PlayerObject, other: PlayerObject, mode: number): boolean {
  switch (mode) {
    case FightMode.PEACE:
      return true;
    case FightMode.GROUP:
      return !hero.groupId.isZero() && hero.groupId.equals(other.groupId);
    case FightMode.GUILD:
      return !hero.unionId.isZero() && hero.unionId.equals(other.unionId);
    case FightMode.GOOD_AND_EVIL:
      return other.punishmentNum < EVIL;
    case FightMode.ALLIANCE:
      // Who has no ally still has his own guild.
      if (isFriend(hero, other, FightMode.GUILD)) return true;
      return hero.asuramName !== '' && hero.asuramName === other.asuramName;
    case FightMode.CAMP:
      return hero.camp !== 0 && hero.camp === other.camp;
    case FightMode.LEAGUE:
      return hero.league !== 0 && hero.league === other.league;
    default:
      return false;
  }
}

const isInOwnCastle = (): boolean =>
  isInInstance() && cm.duplicate[gd.running.cfgId]?.duplicateType === HomeRightActiveType.sbk;

/** Whether the hero stands on the ground of a castle. */
export const isInCastle = (): boolean => isInOwnCastle() || JOINED_CASTLE.includes(gd.map.curMapId);

/** The guild that holds the castle on whose ground the hero stands; nothing elsewhere. */
function castleHolder(): string {
  if (isInOwnCastle()) return gd.siege.skbUnionName;
  return isInCastle() ? (gd.kuafusbk.kfSbkDefenceInfo?.unionName ?? '') : '';
}

/** The gate, the flag and the guardians of the castle that the hero's own guild holds. */
const isOwnGuard = ({ unionName }: PlayerObject, { config }: MonsterObject): boolean =>
  isBossRow(config) && unionName !== '' && unionName === castleHolder();

/** Whether the hero may attack an entity now. */
export function canAttack(hero: Entity, target: Entity, mode = gd.arpgInst.fightModel): boolean {
  const { fighterObject, playerObject, monsterObject } = target;
  if (target === hero || !fighterObject || fighterObject.isDead || !hero.playerObject) return false;
  if (playerObject) return !playerObject.invisible && !isFriend(hero.playerObject, playerObject, mode);
  if (!monsterObject || monsterObject.config?.gather || monsterObject.config?.canselect) return false;
  if (isOwnGuard(hero.playerObject, monsterObject)) return false;
  const isCompanion = monsterObject.type === EntityKind.MINION || monsterObject.config?.type === SUMMONED;
  const owner = monsterObject.ownerId;
  if (owner.equals(hero.realUid)) return false;
  const master = emIns.getEntity(owner.toString());
  // A companion is as good as its master, and out of bounds while nobody knows him.
  if (isCompanion) return !!master && canAttack(hero, master, mode);
  if (owner.isZero() || monsterObject.config?.type !== ORDINARY) return true;
  return master?.playerObject
    ? !isFriend(hero.playerObject, master.playerObject, mode)
    : mode !== FightMode.PEACE;
}
