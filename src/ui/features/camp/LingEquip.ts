/*
 * Shows the ten pieces of camp gear around the hero's figure, the present and next suit bonus, and
 * three skills that light up once their gift is owned. The slots, buttons and tips are wired once
 * on creation; a refresh sets up the figure and sends a request to the camp model. Drawing reads
 * the worn gear and the gifts afresh whenever one of the watched models reports a change.
 */
import { ItemColumn } from '#config/rows/item';
import { toCamp } from '#logic/guild/camp';
import { quickGetItem } from '#logic/items/quickGet';
import { Lang } from '#logic/Lang';
import { fields } from '#logic/text/joined';
import { ZhenyingModel } from '#net/models/ZhenyingModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, TipsManager, uim } from '#registry';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { tipOn } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import { skillOf } from './XueZhuanJueXinPop';

const [CAMP, GIFTS] = [723, 731];
const SCALE = 1.44;
const LEFT = [71, 72, 73, 74, 75];
const RIGHT = [76, 77, 78, 79, 80];
/** How often the skills have helped: a count that the server keeps. */
const HELPED = [39, 266] as const;
/** Text styles of what is, what comes and what is not. */
const Style = { now: 4007, next: 4013 } as const;

/** An empty place tells where its piece is to be had. */
function seek(slot: number): void {
  // The first item that fits the slot and names a way to get it is taken; if there is none, the
  // tap does nothing.
  const piece = Object.values(cm.item).find(
    (row) => row?.[ItemColumn.slot] === slot && row[ItemColumn.wayGet],
  );
  if (piece) quickGetItem(piece[ItemColumn.id]);
}

/** The gear of the camp: ten pieces, what they give together, and the skills that gifts awaken. */
export class LingEquip extends skinned(UIBase, 'LingEquipSkin') {
  /**
   * The figure is built as a field, so its group must already exist when the base constructor
   * returns.
   */
  private readonly figure = new UIPlayerAnimation(this.grp_figure);

  protected override myCreated(): void {
    this.left_worn.slots = LEFT;
    this.right_worn.slots = RIGHT;
    for (const worn of [this.left_worn, this.right_worn]) {
      // A worn piece has a lid and needs nothing more here; an empty place has none, and its slot
      // is looked up.
      this.own(worn.onItemTap(({ item: { lid, index = 0 } }) => lid || seek(index)));
    }
    this.figure.x = this.grp_figure.width / 2;
    this.figure.y = this.grp_figure.height;
    this.addAutoEventListener(() => this.go(), this.btn_go);
    this.addAutoEventListener(() => {
      uim.hide(CAMP);
      uim.show(GIFTS);
    }, this.btn_gifts);
    [this.txt_skill1, this.txt_skill2, this.txt_skill3].forEach((label, i) => (label.text = skillOf(i + 1)));
    for (const [i, icon] of this.icons.entries()) {
      tipOn(icon, ({ xx, yy, x }) => {
        // The text is put together when the tip is asked for, so it carries the current count.
        // Rows count from 1, the icons from 0.
        const text = Lang.get(cm.lingzhuang_gift[i + 1]?.desc ?? '', gd.countData.getCount(...HELPED));
        TipsManager.Instance.showTips(0, { text, xx, yy }, 3, x);
      });
    }
  }

  private get icons() {
    return [this.img_skill1, this.img_skill2, this.img_skill3];
  }

  protected override subjects = () => [gd.player, gd.worn, gd.zhenying];

  override refr(): void {
    this.figure.init(gd.player, SCALE);
    ZhenyingModel.ins().send3();
  }

  private go(): void {
    // Without a camp there is nowhere to go, so the player just gets the message.
    if (!gd.zhenying.chooseZhenYing) return ncm.err('请先加入阵营！');
    toCamp();
  }

  protected override draw(): void {
    const [now, next, worn] = gd.worn.getLingEquipLv();
    // With 3 pieces worn and a suit that needs 5, this reads （血装3/5）; without a suit it adds
    // nothing.
    const of = (suit: typeof now): string => (suit ? `（血装${worn}/${suit.param}）` : '');
    // A description can hold one text per career, split by bars and counted from 1. For a|b career
    // 2 gets b, while career 3 finds nothing and falls back to a. A missing suit gives an empty
    // text.
    const words = (suit: typeof now): string => {
      const [first = '', ...others] = fields(suit?.desc, '|');
      return [first, ...others][gd.player.career - 1] ?? first;
    };
    this.txt_now.text = `当前套装属性${of(now)}`;
    this.txt_next.text = `下阶套装属性${of(next)}`;
    this.txt_suit.text = now ? words(now) : '无';
    // Having no next suit is taken as the top step, and the line then also wears the style of what
    // is reached.
    this.txt_suit2.text = next ? words(next) : '已满级';
    this.txt_suit.textStyle = Style.now;
    this.txt_suit2.textStyle = next ? Style.next : Style.now;
    // The gifts may not be there yet, in which case no skill is lit. Their keys count from 1, so
    // key 2 lights the second icon.
    const owned = (gd.zhenying.zhenYingGiftInfo ?? []).map(({ key }) => key);
    for (const [i, icon] of this.icons.entries())
      icon.source = `camp_skill_${i + 1}${owned.includes(i + 1) ? '_lit' : ''}`;
  }

  override dispose(): void {
    // The figure was made by this page, so it is let go here, before the base takes the page
    // apart.
    this.figure.dispose();
    super.dispose();
  }
}
