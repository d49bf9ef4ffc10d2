import { gd } from '#registry';
import type { ShownPlayer } from '#ui/framework/previews/UIPlayerAnimation';
import { OWN, type Pieces, VIEWED, type Wearer } from '#ui/units/wornCells';

/** Somebody whose window shows what he wears, and how he looks in it. */
export interface Dressed extends Wearer {
  figure(): ShownPlayer;
  /** The row of `title` whose light lies round him. */
  formation(): number;
}

export const hero: Dressed = {
  from: OWN,
  pieces: () => gd.worn.equipInfo,
  figure: () => gd.player,
  formation: () => gd.player.fazhenId,
};

/** The other player whom the hero looks at. */
export const viewed: Dressed = {
  from: VIEWED,
  pieces: () => gd.viewed.otherPlayerEquip,
  figure: () => {
    const { sex = 1, fashionCloth = 0, fashionWeapon = 0, douLiFashionId = 0 } = gd.viewed.otherPlayer ?? {};
    const looks = { fashionId: fashionCloth, weaponId: fashionWeapon, douliId: douLiFashionId };
    return { sex, equipInfo: gd.viewed.otherPlayerEquip, ...looks };
  },
  formation: () => gd.viewed.otherPlayer?.zhenfa ?? 0,
};

/** His set of the god-slayer, which comes apart from the rest. */
export const viewedSet: Wearer = { from: VIEWED, pieces: () => gd.viewed.otherPlayerLongzhuang };

/** How other windows are told whose arts they show: 7 the hero's, 0 those of the viewed player. */
export const ownerOf = ({ from }: Wearer): number => (from === OWN ? OWN : 0);

const [EMPEROR_WEAPON, EMPEROR_ARMOUR] = [701, 702];

/** The same figure with the emperor's pieces in his hands. */
export function inEmperorGear({ figure, pieces }: Dressed): ShownPlayer {
  const worn: Pieces = pieces();
  const look = figure();
  const weapon = worn[EMPEROR_WEAPON] ?? look.equipInfo[1];
  const clothes = worn[EMPEROR_ARMOUR] ?? look.equipInfo[5];
  const { sex, fashionId, weaponId, douliId } = look;
  return { sex, fashionId, weaponId, douliId, equipInfo: { ...look.equipInfo, 1: weapon, 5: clothes } };
}
