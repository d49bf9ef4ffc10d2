/*
 * Raises one look through its levels and lets the player step to others of its kind. The id in
 * look drives all of it: refr takes it from the window's data, turn moves it along the looks list,
 * and draw reads the rows that belong to it. That list is worked out anew at each read, so a place
 * in it must be looked up again by id. The purchase itself is sent by the deal that draw hands to
 * step.
 */
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { GridFactory } from '#logic/items/GridFactory';
import { title_type as Kind } from '#logic/states';
import { TitleModel } from '#net/models/TitleModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { type ShownPlayer, UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { isWorn, type Look, ownedLooks, signOf } from './kinds';
import { celebrate } from '#ui/units/common/celebrate';

const BEASTS: readonly number[] = [Kind.zuoqi, Kind.pet, Kind.mochong];

/** Raises a look level by level. Its arrows lead through the looks of the kind that are worn or can be raised. */
export class CosplayUpDialog extends skinned(PopUpBase<number>, 'CosplayUpDialogSkin') {
  protected override subjects = () => [gd.worn, gd.fame, gd.bag, gd.zuoqi];
  private look = 0;
  private readonly hero = new UIPlayerAnimation(this.grp_hero);
  /** The look that stands there. */
  private figure = 0;

  protected override createBlackRect(): void {
    this.addBackdrop(0.35);
  }

  protected override myCreated(): void {
    onTap(this.btn_prev, () => this.turn(-1));
    onTap(this.btn_next, () => this.turn(1));
  }

  override refr(): void {
    // Missing or zero data opens the dialog on the player's fashionId.
    this.look = this.opd.data || gd.player.fashionId;
  }

  private get looks(): Look[] {
    // The present look passes the last filter even when it is neither worn nor ready to be raised,
    // so the arrows don't lose their starting point. Sorting is stable: worn looks come first and
    // the others keep their order.
    const type = cm.title[this.look]?.type;
    return ownedLooks()
      .filter((look) => look.type === type && cm.titlelevel[look.id])
      .filter((look) => isWorn(look) || look.id === this.look || gd.fame.checkCosPlayUpHint(look.id))
      .toSorted((a, b) => Number(isWorn(b)) - Number(isWorn(a)));
  }

  private turn(by: number): void {
    const { looks } = this;
    const place = looks.findIndex(({ id }) => id === this.look) + by;
    // A step past either end finds nothing and leaves the look as it is.
    this.look = looks[place]?.id ?? this.look;
    this.draw();
  }

  /** Shows the hero in what he can wear, and beasts themselves. Says whether there is such a figure. */
  private drawFigure({ id, type, model }: Look): boolean {
    const { sex, fashionId, weaponId, douliId } = gd.player;
    const { equipInfo } = gd.worn;
    // Picks which of the hero's ids the look replaces. For any other kind this is undefined, and
    // the hero isn't dressed.
    const tried: Partial<ShownPlayer> | undefined = {
      [Kind.weapon]: { weaponId: id },
      [Kind.cloth]: { fashionId: id },
      [Kind.douli]: { douliId: id },
    }[type];
    const isBeast = BEASTS.includes(type);
    // The figure is set up when the look changes, not at every draw. The tried id is spread last
    // so that it wins: a weapon look replaces weaponId and leaves the worn fashionId and douliId.
    if (this.figure !== id) {
      if (tried) this.hero.init({ sex, equipInfo, fashionId, weaponId, douliId, ...tried }, 1.5);
      else this.hero.dispose();
      this.beast.facing = DirectionType.DOWN_RIGHT;
      this.beast.model = isBeast ? Number(model) : 0;
    }
    this.figure = id;
    return !!tried || isBeast;
  }

  protected override draw(): void {
    const { look, looks } = this;
    const row = cm.title[look];
    const place = looks.findIndex(({ id }) => id === look);
    this.btn_prev.visible = place > 0;
    // A look that isn't in the list has place -1, which hides both arrows.
    this.btn_next.visible = place >= 0 && place < looks.length - 1;
    this.txt_name.text = row?.name ?? '';
    const isSeen = !!row && this.drawFigure(row);
    // The item or icon stands in for looks that have no figure to show.
    const { item, icon } = row && !isSeen ? signOf(row) : {};
    this.item.data = item ? GridFactory.createItemGridVo(item, null, 1) : null;
    this.item.visible = !!item;
    this.img_look.source = icon ?? '';

    const level = gd.fame.titleLevelInfo[look] ?? gd.fame.titleDic[look]?.level ?? 0;
    const rows = cm.titlelevel[look];
    // Level 3 has its own row at 2 and the next one at 3. At level 0 there is no present row, and
    // the text falls back to the level itself.
    const next = rows?.[level];
    // A failing condition2 counts as the top level and hides the next row. A failing condition
    // still shows that row, but closed and with the reason.
    const isTop = !next || !checkCondition(next.condition2);
    this.txt_level.text = isTop ? 'Max' : `Lv:${rows?.[level - 1]?.level ?? level}`;
    const grew = this.step.show(
      {
        now: rows?.[level - 1],
        next: isTop ? undefined : next,
        closed: next && !checkCondition(next.condition) ? getDiscontentCondition(next.condition) : undefined,
        end: 'Max',
        deal: { caption: '升 级', price: next?.cost, run: () => TitleModel.ins().send22(look) },
      },
      look,
    );
    if (grew) celebrate(this, 'succeed/shengji');
  }
}
