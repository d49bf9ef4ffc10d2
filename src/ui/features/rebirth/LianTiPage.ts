/*
 * Shows the hero's stage of body refining and lets him refine on or set out for a breakthrough.
 * What is drawn starts from `refiningRow`, which looks up the current level in `gd.liantiData`.
 * `stepOf` and `figureOf` hand the present and next values, the price and the picture to the
 * figure page, and `drawKey` adds ten lotuses, three skills and the altar button. `refr` sends a
 * request to `LiantiModel`, and the page draws from whatever `gd.liantiData` holds.
 */
import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { callsForPay } from '#logic/items/costs';
import { Html } from '#logic/Html';
import { travel } from '#logic/links';
import { inOrder } from '#logic/rows';
import { LiantiModel } from '#net/models/LiantiModel';
import { Picture } from '#platform/ui/Picture';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, TipsManager, uim } from '#registry';
import { tipOn } from '#ui/framework/tipOn';
import { celebrate } from '#ui/units/common/celebrate';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import { REBIRTH } from './rebirth';

const TYPE = 1;
const LEVELS = 10;
const SKILLS = 3;
const [ALTAR, GIFTS] = [503, 397];
/** The levels stand round the realm. */
const [CENTRE_X, CENTRE_Y, AWAY_X, AWAY_Y, LOTUS] = [274, 244, 214, 136, 44];

/** The hero's level of refining; the first one before he has begun. */
export const refiningRow = (): RowOf<'lianti'> | undefined =>
  cm.lianti[gd.liantiData.getInfoByType(TYPE)?.value ?? 1];

/** The body is refined through realms of ten levels; who breaks through to the next one does it on an altar. */
export class LianTiPage extends skinned(FigurePage, 'LianTiSkin') {
  protected override rules = 3304;
  protected override subjects = () => [gd.liantiData, gd.bag];
  private readonly levels: Picture[] = [];

  protected override myCreated(): void {
    super.myCreated();
    for (let i = 0; i < LEVELS; i++) {
      // The half step keeps the ring even on both sides of the top. The first lotus has an angle
      // of 18° - 90° = -72°, so its centre lies at about (340, 115), just right of the top, and
      // the rest follow clockwise.
      const angle = ((i + 0.5) / LEVELS) * 2 * Math.PI - Math.PI / 2;
      const lotus = this.grp_levels.addChild(new Picture());
      lotus.setSize(LOTUS, LOTUS);
      lotus.position.set(
        CENTRE_X + AWAY_X * Math.cos(angle) - LOTUS / 2,
        CENTRE_Y + AWAY_Y * Math.sin(angle) - LOTUS / 2,
      );
      this.levels.push(lotus);
    }
    this.skills.forEach((skill, i) => {
      skill.img.source = `refine_${i + 1}`;
      // The text is made when the tip is shown, not here, so it carries the kill count of that
      // moment.
      tipOn(skill, ({ xx, yy, x }) => TipsManager.Instance.showTips(0, { text: skillText(i), xx, yy }, 3, x));
    });
    onTap(this.txt_huoqu, () => this.leadToSkills());
    onTap(this.btn_altar, () => uim.show(ALTAR));
  }

  private get skills() {
    return [this.img_skill0, this.img_skill1, this.img_skill2];
  }

  override refr(): void {
    LiantiModel.ins().send1();
  }

  private leadToSkills(): void {
    // If the window doesn't open, the page stays and the hint is kept for the next try.
    if (!uim.show(GIFTS)) return;
    uim.hide(REBIRTH);
    if (!gd.liantiData.redHint) return;
    // The hint is used up by the first visit. The notification has to follow the change, so that
    // the red dots are worked out from the new value.
    gd.liantiData.redHint = false;
    gd.angler.sendNotif(Notif.RED_DOTS);
  }

  protected override stepOf(): Step | undefined {
    const row = refiningRow();
    if (!row) return undefined;
    // Undefined after the last row; then no next step is handed over.
    const next = cm.lianti[row.nextId];
    const goToAltar = (): boolean => {
      travel(row.link);
      // Nothing is paid here, so what is missing needn't be told.
      return false;
    };
    // A row with a link ends its realm: the button then leads away instead of refining, and the
    // price shown is `showCost` and not `item`.
    const breakthrough = { caption: '前往突破', price: row.showCost, run: goToAltar };
    const refine = {
      caption: '炼体',
      price: row.item,
      lack: '道具不足！',
      run: () => LiantiModel.ins().send3(row.type),
    };
    // A row without attributes has nothing to list, so a title stands in for the present values
    // and a promise of more for the next ones.
    return {
      now: row.attribute ? row : { title: '暂未获得' },
      next: next && (next.attribute ? next : { extra: '敬请期待' }),
      end: '敬请期待',
      deal: row.link ? breakthrough : refine,
    };
  }

  protected override figureOf(): Figure {
    const row = refiningRow();
    return { name: row?.name ?? '', stage: `${row?.level ?? 0}级`, picture: `realm_${row?.type2 ?? 1}` };
  }

  protected override drawKey(key: number): void {
    super.drawKey(key);
    const row = refiningRow();
    // Has to be worked out before the loop below sets the sources. On the first draw the lotuses
    // have no picture yet, and those already lit must not be celebrated as new.
    const isFirst = this.levels.every(({ source }) => !source);
    this.levels.forEach((lotus, i) => {
      // At level 3 the lotuses 0, 1 and 2 are lit; at level 0, or without a row, they are all
      // dark.
      const source = i < (row?.level ?? 0) ? 'lotus_lit' : 'lotus_dark';
      if (!isFirst && lotus.source !== source && source === 'lotus_lit') celebrate(lotus, 'lianti/dianliang');
      lotus.source = source;
    });
    // Three for each realm, but 9 at most: realm 2 gives 6, and realms 3 and 4 both give 9.
    this.txt_yz.text = `压制 ${Math.min(9, 3 * (row?.type2 ?? 1))}`;
    // Holds skill numbers that start at 1, hence the `i + 1` below; before any data has come no
    // skill counts as owned.
    const owned = gd.liantiData.lianTiInfo?.pack ?? [];
    this.skills.forEach((skill, i) => (skill.currentState = owned.includes(i + 1) ? 'up' : 'locked'));
    this.txt_huoqu.visible = owned.length < SKILLS;
    this.updateHint(this.txt_huoqu, gd.liantiData.getSkillRedHint(), 28, -4, 'h_new');
    this.btn_altar.visible = !!row?.duplicate;
    // The hint needs both a breakthrough at hand and a price that calls for paying; the button
    // itself is shown on a wider condition.
    this.updateHint(this.btn_altar, !!row?.link && callsForPay(row.showCost));
  }

  /** A breakthrough is told by its answer. */
  protected override grown(key: number): void {
    // Level 0, like a missing row, skips the usual sign of growth.
    if (refiningRow()?.level) super.grown(key);
  }
}

function skillText(place: number): string {
  // `place` is a position in the sorted rows, not an id, so the three icons depend on the order of
  // the table.
  const row = inOrder(cm.liantibuff)[place];
  const kills = gd.liantiData.lianTiInfo?.bossKillCount ?? 0;
  const name = Html.str(cm.buff[row?.buffid ?? 0]?.buffName ?? '', 0xff9d00);
  // Puts the kill count into the description at the first '{0}'. Without a row the second line
  // stays empty.
  return `${name}\n${row?.desc.replace('{0}', String(kills)) ?? ''}`;
}
