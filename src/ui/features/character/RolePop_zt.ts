/*
 * Lists facts about a player as rows of name and value. draw asks facts() for them, and the
 * subclass answers with the viewed player's profile instead of the hero's.
 */
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { type Fact, ownProfile, viewedProfile } from './profile';

class FactRow extends skinned(ItemRenderer<Fact>, 'FactRowSkin') {
  protected override dataChanged(): void {
    // A row without data is blanked, so no text of an earlier fact stays behind.
    this.txt_name.text = this.data?.name ?? '';
    this.txt_value.text = this.data?.value ?? '';
  }
}

/** How far the hero has come, in a few lines. */
export class RolePop_zt extends skinned(UIBase, 'RolePop_ztSkin') {
  protected override subjects = () => [
    gd.viewed,
    gd.inherit,
    gd.player,
    gd.union,
    gd.zhenfa,
    gd.fame,
    gd.zuoqi,
    gd.mochong,
    gd.zhuansheng,
  ];

  protected override myCreated(): void {
    this.list.itemRenderer = FactRow;
  }

  override refr(): void {
    // Asks for the hero's inheritance data; the override for another player does nothing, as that
    // data isn't his.
    gd.inherit.checkData();
  }

  protected facts(): Fact[] {
    return ownProfile();
  }

  protected override draw(): void {
    this.list.show(this.facts());
  }
}

/** The same of another player. */
export class OtherRolePop_zt extends RolePop_zt {
  override refr(): void {}

  protected override facts(): Fact[] {
    return viewedProfile();
  }
}
