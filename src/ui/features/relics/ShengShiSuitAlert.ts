/*
 * Adds up the stones set in the sockets and shows their joint attributes, the tier their levels
 * have reached and the tier that follows. The sum of levels is the link between the parts: it
 * picks both tiers and stands in both texts. Which places count is left to `counts`, and the kind
 * of stone named in the texts to `word`, so the subclass changes these and reuses the whole
 * reckoning.
 */
import { ItemColumn } from '#config/rows/item';
import { getAttr, getNewAttr } from '#logic/text/attributeText';
import { Html } from '#logic/Html';
import { inOrder, lastReached } from '#logic/rows';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const [HEAD, GOOD, BAD] = [4056, 4013, 4012];

/** What all stones in active relics give together, and the tiers of their levels. */
export class ShengShiSuitAlert extends skinned(PopUpBase, 'ShengShiSuitAlertSkin') {
  protected readonly word: string = '圣石';
  protected override subjects = () => [gd.xinfa, gd.shengqi];

  /** Whether the stones of a place count. */
  protected counts(group: number): boolean {
    return gd.shengqi.checkIsActivateBySubType(group);
  }

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    onTap(this.grp_all, () => this.closeUI());
  }

  protected override draw(): void {
    // The keys of xinfaInfo arrive as text and are turned back into numbers for `counts`. Empty
    // sockets hold 0 and are dropped before any table is read.
    const stones = Object.entries(gd.xinfa.xinfaInfo)
      .filter(([group]) => this.counts(Number(group)))
      .flatMap(([, sockets]) => Object.values(sockets).map(({ lingShiId }) => lingShiId))
      .filter((stone) => stone > 0);
    // Stones of levels 2, 3 and 4 make 9. A stone without a row adds nothing.
    const sum = stones.reduce((all, stone) => all + (cm.xinfacfg[stone]?.xinfaLevel ?? 0), 0);
    const total = getNewAttr(stones.map((stone) => cm.item[stone]?.[ItemColumn.attributes]));
    this.grp_total.visible = total !== '';
    this.txt_total.textFlow = Html.toEle(getAttr(total, { colour: GOOD, perLine: 2 }));

    // A tier counts as reached when the sum equals its level. With tiers at 10, 20 and 30, a sum
    // of 20 has reached 20 and looks ahead to 30.
    const now = lastReached(cm.xinfaSuit, ({ xinfaLevel }) => xinfaLevel <= sum);
    const next = inOrder(cm.xinfaSuit).find(({ xinfaLevel }) => xinfaLevel > sum);
    const need = (level: number, style: number) => Html.str1(`全身等级之和达到：(${sum}/${level})`, style);
    // Below the first tier there is no `now`; the text is hidden and no string is built from it.
    this.txt_now.visible = !!now;
    this.txt_now.textFlow = Html.toEle(
      now &&
        `${Html.str1(`当前${this.word}套装等级：${sum}`, HEAD)}\n${need(now.xinfaLevel, GOOD)}${Html.str1(' 已激活', BAD)}\n${Html.str1(now.text, GOOD)}`,
    );
    this.txt_next.textFlow = Html.toEle(
      next
        ? `${Html.str1(`下级${this.word}套装等级：${next.xinfaLevel}`, HEAD)}\n${need(next.xinfaLevel, 4007)}${Html.str1(' 未激活', BAD)}\n${Html.str1(next.text, 4007)}`
        : Html.str1('已满级', BAD),
    );
  }
}

/** The same for all stones, also those in rings. */
export class XinfaSuitAlert extends ShengShiSuitAlert {
  protected override readonly word = '魂石';
  /**
   * Lets every place through, so stones outside active relics add to the sum and the attributes as
   * well.
   */
  protected override counts = (): boolean => true;

  protected override draw(): void {
    // The parent fills in totals and tiers first; only the two headings are set here.
    super.draw();
    this.txt_title.text = '魂石套装';
    this.txt_heading.text = '魂石总属性';
  }
}
