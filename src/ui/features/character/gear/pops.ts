/*
 * Fills the gear windows that open beside a character. Each class names its strips with their
 * slots, and GearPop.refr hands those the wearer and the slots; overrides of refr add what must
 * follow, such as a figure or closing a window in the way. Windows for another player mostly
 * inherit everything and replace just host and wearer, which moves them beside his character and
 * changes whose pieces they show. strips are functions, so they read fields and gd when refr runs.
 */
import type { GridData } from '#logic/items/GridData';
import { ItemColumn } from '#config/rows/item';
import { quickGetItem } from '#logic/items/quickGet';
import { onTap } from '#platform/ui/touch';
import { EquipRingLayout } from '#platform/controls/uilayout';
import { Label } from '#platform/ui/Label';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, uim } from '#registry';
import { EquipItemRender, EquipMiShuItemRender } from '#ui/framework/cells/EquipItemRender';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { HolyGear } from '#ui/framework/tips/gear/ShownPiece';
import { rules } from '#ui/units/common/rules';
import { hero, viewed, viewedSet } from '../wearers';
import { OWN_RELICS, RelicCell } from './RelicCell';
import { CHARACTER, GearPop, OTHER_CHARACTER } from './GearPop';

/**
 * Both ends count: slots(330, 341) gives 341 − 330 + 1 = 12 numbers.
 */
const slots = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, i) => first + i);

/**
 * These two windows open at the same place beside the character, so each closes the other in its
 * refr.
 */
const [ARTEFACTS, WEAPONS] = [626, 635];
const ARTS_BOX = 53_140_001;
const [ABOUT_WEAPONS, ABOUT_ARTEFACTS, ABOUT_RELICS] = [2721, 2832, 3305];

/** The hero's divine weapons. */
export class RoleShenBingPop extends skinned(GearPop, 'RoleShenBingPopSkin') {
  protected strips = () => [[this.list_equip, slots(330, 341)] as const];

  protected override myCreated(): void {
    rules(this.btn_tips, ABOUT_WEAPONS);
  }

  override refr(): void {
    super.refr();
    uim.hide(ARTEFACTS);
  }
}

/** A set of ten pieces round whoever wears it. */
abstract class GearSetPop extends skinned(GearPop, 'GearSetPopSkin') {
  /**
   * The first of ten slots in a row.
   */
  protected abstract readonly first: number;
  private readonly figure = new UIPlayerAnimation(this.grp_hero);
  /**
   * first gets its value in the subclass, after this field is set up, so it must be read inside
   * the function. With 11 the lists get 11 to 16 and 17 to 20.
   */
  protected strips = () =>
    [
      [this.list_equip, slots(this.first, this.first + 5)],
      [this.list_equip2, slots(this.first + 6, this.first + 9)],
    ] as const;

  override refr(): void {
    super.refr();
    // Goes by the host and not by the wearer: a window whose wearer is viewedSet still draws the
    // figure of viewed.
    this.figure.init((this.host === OTHER_CHARACTER ? viewed : hero).figure(), 1.5);
  }
}

/** His dragon gear. */
export class RoleLongZhuangPop extends skinned(GearSetPop, 'RoleLongZhuangPopSkin') {
  protected readonly first = 11;
}

/** Opened with 0 these show what the player wears whom the hero looks at. */
abstract class ArtsPop extends GearPop {
  override refr(): void {
    // Strictly 0: opened with null or without data, the window shows the hero.
    const isOther = this.opd.data === 0;
    this.host = isOther ? OTHER_CHARACTER : CHARACTER;
    this.wearer = isOther ? viewed : hero;
    // Last, because it passes on the wearer and shows the hint about taking off by the host just
    // set.
    super.refr();
  }
}

export class MiShuPop extends skinned(ArtsPop, 'MiShuPopSkin') {
  protected strips = () => [[this.list_btm, slots(959, 962)] as const];

  protected override myCreated(): void {
    this.list_btm.itemRenderer = EquipMiShuItemRender;
    onTap(this.txt_get, () => quickGetItem(ARTS_BOX));
  }

  override refr(): void {
    super.refr();
    // After super.refr, which has decided the host by now; another player's window offers no way
    // to get books.
    this.txt_get.visible = this.host === CHARACTER;
  }
}

/** Twelve secret books. */
export class RoleMiJiPop extends skinned(ArtsPop, 'RoleMiJiPopSkin') {
  protected strips = () => [[this.list_equip, gd.worn.mijiEquipIndex_12] as const];
}

/** The gear of a wandering hero. */
export class RoleXiaZhuangPop extends skinned(GearSetPop, 'RoleXiaZhuangPopSkin') {
  /**
   * 180 to 185 in the first list, 186 to 189 in the second.
   */
  protected readonly first = 180;
}

/** A strange fire, with its rank in the corner. */
class FireCell extends EquipItemRender {
  private readonly badge = this.addChild(new Label());

  constructor() {
    super();
    Object.assign(this.badge, { textStyle: '193', right: 4, top: 2, size: 16 });
  }

  protected override dataChanged(): void {
    super.dataChanged();
    // The label is missing if the base constructor already sets data. A cell without a piece, or a
    // piece without badge text, gets an empty label.
    if (this.badge) this.badge.text = (this.data as GridData | null)?.config?.[ItemColumn.badgeText] ?? '';
  }
}

const FIRES = Array.from({ length: 8 }, (_, i) => {
  // Steps of 45 degrees from the left round over the top: i = 0 gives (4, 150), i = 2 gives (126,
  // 28) and i = 4 gives (248, 150).
  const angle = (Math.PI * (i - 4)) / 4;
  return [126 + 122 * Math.cos(angle), 150 + 122 * Math.sin(angle)] as const;
});

/** His strange fires: eight around two. */
export class RoleYiHuoPop extends skinned(GearPop, 'RoleYiHuoPopSkin') {
  // Fires can't be dragged.
  protected override readonly wearer = { ...hero, from: 49 };
  protected strips = () => {
    // A missing group becomes an empty list, and its strip shows no slots.
    const [around = [], inside = []] = gd.worn.yiHuoEquipIndex_8_2;
    return [
      [this.list_equip, around],
      [this.list_equip2, inside],
    ] as const;
  };

  protected override myCreated(): void {
    // Sets places for the outer eight; the inner list keeps the layout of its skin.
    this.list_equip.layout = new EquipRingLayout(FIRES);
    for (const list of [this.list_equip, this.list_equip2]) list.itemRenderer = FireCell;
  }
}

/** His artefacts. */
export class RoleShenQiPop extends skinned(GearPop, 'RoleShenQiPopSkin') {
  protected strips = () => [[this.list_equip, slots(550, 561)] as const];

  protected override myCreated(): void {
    rules(this.btn_help, ABOUT_ARTEFACTS);
  }

  override refr(): void {
    super.refr();
    // Closes the weapons, which stand where this window does; they do the same to it.
    uim.hide(WEAPONS);
  }
}

/** His holy relics with their levels and stars. Those that he has but doesn't wear show, too. */
export class RoleShengQiPop extends skinned(GearPop, 'RoleShengQiPopSkin') {
  /**
   * The origin makes RelicCell read levels and stars from gd.shengqi. Worn pieces are spread last,
   * so in a slot that has both, the worn one shows.
   */
  protected override readonly wearer = {
    from: OWN_RELICS,
    pieces: () => ({ ...gd.shengqi.getShengQiEquipInfo(), ...gd.worn.equipInfo }),
  };
  protected override subjects = () => [gd.worn, gd.upgrades, gd.shengqi];
  protected strips = () => [[this.list_equip, slots(531, 542)] as const];

  protected override myCreated(): void {
    this.list_equip.itemRenderer = RelicCell;
    rules(this.btn_help, ABOUT_RELICS);
  }

  override refr(): void {
    super.refr();
    uim.hide(WEAPONS);
  }

  protected override draw(): void {
    // The base method and not this.refr: it fills the cells again without closing the weapons at
    // every draw.
    super.refr();
    // After super.refr, which shows the hint for the hero in any case. Relics that he merely has
    // fill cells too, so a full cell doesn't prove that there is something to take off.
    this.txt_off.visible = this.list_equip.slots.some((slot) => gd.worn.equipInfo[slot]);
  }
}

// What another player wears, in the same windows beside his own.

export class OtherRoleShenBingPop extends RoleShenBingPop {
  /**
   * The host also hides the hint about taking off, since that shows beside the hero's character
   * alone.
   */
  protected override readonly host = OTHER_CHARACTER;
  protected override readonly wearer = viewed;
}

export class OtherRoleLongZhuangPop extends RoleLongZhuangPop {
  protected override readonly host = OTHER_CHARACTER;
  protected override readonly wearer = viewedSet;
}

export class OtherRoleXiaZhuangPop extends RoleXiaZhuangPop {
  protected override readonly host = OTHER_CHARACTER;
  protected override readonly wearer = viewed;
}

/** His artefacts. */
export class OtherRolePop_sq extends skinned(GearPop, 'OtherArtefactsSkin') {
  protected override readonly host = OTHER_CHARACTER;
  protected override readonly wearer = viewed;
  protected strips = () => [[this.list_equip, slots(550, 561)] as const];
}

/** His holy relics. */
export class OtherRolePop_shengqi extends skinned(GearPop, 'OtherRelicsSkin') {
  protected override readonly host = OTHER_CHARACTER;
  /**
   * With an origin other than OWN_RELICS, RelicCell reads gd.shengqiOther, the same store that the
   * pieces come from.
   */
  protected override readonly wearer = {
    from: HolyGear.viewed,
    pieces: () => gd.shengqiOther.getShengQiEquipInfo(),
  };
  protected strips = () => [[this.list_equip, slots(531, 542)] as const];

  protected override myCreated(): void {
    this.list_equip.itemRenderer = RelicCell;
  }
}
