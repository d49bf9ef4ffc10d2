/*
 * Shows the pet's present level beside the next one and offers the upgrade between them. stepOf
 * and figureOf look up the same row by gd.chongWu.cfgId, so attributes and figure describe one
 * pet, and each has its own answer for when there is no such row. drawKey adds the line about the
 * privilege to what the base page draws.
 */
import { ArtifactHelp } from '#config/rows/killVip';
import { Html } from '#logic/Html';
import { follow } from '#logic/links';
import { nextRow } from '#logic/rows';
import { ChongwuModel } from '#net/models/ChongwuModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';

const STARS = 10;
const PRIVILEGES = '237#1#6';

/** The pet that the hero has grows level by level. */
export class PetLevelPage extends skinned(FigurePage, 'PetLevelPageSkin') {
  protected override subjects = () => [gd.chongWu, gd.goalVipData, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_privilege, () => follow(PRIVILEGES));
  }

  protected override stepOf(): Step {
    const row = cm.chongWu[gd.chongWu.cfgId];
    const next = nextRow(cm.chongWu, row);
    const run = () => ChongwuModel.ins().send2();
    // Without a pet there is neither a present row nor a price, and end carries the request to
    // choose a pet first.
    return {
      now: row && { attribute: row.attr },
      next: next && { attribute: next.attr },
      end: row ? undefined : '请先选择宠物',
      deal: { caption: '升 级', price: row?.costitem, run },
    };
  }

  protected override figureOf(): Figure {
    const row = cm.chongWu[gd.chongWu.cfgId];
    if (!row) return { name: '当前没有宠物' };
    // The level is used twice: level 4 gives the stage text 4级 and 4 stars out of STARS.
    return {
      name: row.name,
      stage: `${row.level}级`,
      stars: row.level,
      starsOf: STARS,
      model: row.model,
    };
  }

  protected override drawKey(key: number): void {
    super.drawKey(key);
    // The threshold itself counts as active. The button that leads to the privilege is shown just
    // while it is not reached.
    const isActive = gd.goalVipData.lv >= ArtifactHelp.PET;
    const state = isActive
      ? Html.str('10%(已激活)', Html.New101)
      : `${Html.str('10%', Html.New101)}${Html.str('(未激活)', Html.New106)}`;
    this.txt_privilege.textFlow = Html.toEle(`法器特权：宠物基础属性提升${state}`);
    this.btn_privilege.visible = !isActive;
  }
}
