/*
 * Builds the pet window from five tabs, each with a page class and mostly a check for its dot.
 * Pages and dots are keyed by PetPages, while the captions in radioName go by position, so
 * reordering tabs means changing both together.
 */
import { ChongwuModel } from '#net/models/ChongwuModel';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { PetChoicePage } from './PetChoicePage';
import { PetGearPage } from './PetGearPage';
import { PetLevelPage } from './PetLevelPage';
import { ShouJuePanel } from './ShouJuePanel';
import { ShouJueQiangHuaPanel } from './ShouJueQiangHuaPanel';

/** The pages of the pet window. */
export const PetPages = { CHOICE: 0, LEVELS: 1, TALENTS: 2, STRENGTHENING: 3, GEAR: 4 } as const;

/** The pet window. */
export class ChongWuPop extends PopCommon {
  override radioName = ['宠物', '升级', '兽决', '强化', '装备'];
  override pages = {
    [PetPages.CHOICE]: PetChoicePage,
    [PetPages.LEVELS]: PetLevelPage,
    [PetPages.TALENTS]: ShouJuePanel,
    [PetPages.STRENGTHENING]: ShouJueQiangHuaPanel,
    [PetPages.GEAR]: PetGearPage,
  };
  /**
   * TALENTS has no entry, so that tab has no dot check here.
   */
  override tabDots = {
    [PetPages.CHOICE]: () => gd.chongWu.getSelectHit(),
    [PetPages.LEVELS]: () => gd.chongWu.getLevelUpHint(),
    [PetPages.STRENGTHENING]: () => gd.shouJue.getQiangHuaHint(),
    [PetPages.GEAR]: () => gd.chongWuEquip.getStrengthenHint(),
  };
  protected override subjects = () => [gd.bag, gd.chongWu, gd.shouJue, gd.chongWuEquip];

  protected override myCreated(): void {
    super.myCreated();
    // Sent on creation, not with each draw.
    ChongwuModel.ins().send5();
  }
}
