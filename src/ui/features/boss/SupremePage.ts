/*
 * Lists bosses with coloured names, the ways to them and a decorated scene. The opener's monster
 * is translated to a row in wanted, and bossOf then dresses each row for the list. When a boss is
 * drawn, the base page writes the return time first, and this page replaces it while returns are
 * hurried, then sets the word and light of the group.
 */
import { doBossesHurry } from '#logic/activities/hurry';
import type { BossKind } from '#data/boss/bossLists';
import { Html } from '#logic/Html';
import { countdownText } from '#logic/time/countdownText';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import type { Boss } from '#ui/units/bosses/Boss';
import { rewardCells } from '#ui/units/rewardCells';
import { BossListPage, kindOf } from './BossListPage';

/** Names are a title of four characters and what the boss is called. */
const TITLE = 4;
const COLOURS = { others: 0xebf291, 6: 0x00fffc } as const;
/** Words over the scene of two groups, and the light behind them. */
const WORDS: Readonly<Record<number, { word: string; light: string }>> = {
  3: { word: 'dxfg_supreme_word_text_2', light: 'zhenfaeffect' },
  5: { word: 'dxfg_supreme_word_text_1', light: 'chuangshieffect' },
};

/** Supreme bosses of the fields, with the ways to them. */
export class SupremePage extends skinned(BossListPage, 'SupremePageSkin') {
  protected readonly family = 2;
  protected override readonly hasWays = true;

  /** The second argument is a monster. */
  protected override wanted(): { group?: number; boss?: number } {
    const { group, boss: monster } = super.wanted();
    // The base page reads the argument as a boss, but here it is looked up as a monster, and the
    // type of the row found becomes the key. An unknown monster leaves the boss out.
    const row = monster && gd.xuanShang.getConfigsByType1(this.family)[monster];
    return { ...(group ? { group } : {}), ...(row ? { boss: row.type } : {}) };
  }

  protected override bossOf(row: BossKind): Boss {
    const boss = super.bossOf(row);
    const { name } = boss;
    const colour = row.type2 === 6 ? COLOURS[6] : COLOURS.others;
    // A name of six characters keeps four plain and gets two coloured; one of four or fewer stays
    // as it is.
    return {
      ...boss,
      name: name.slice(0, TITLE) + (name.length > TITLE ? Html.str(name.slice(TITLE), colour) : ''),
      drops: () => (row.showBox ? rewardCells(row.showBox) : boss.drops()),
    };
  }

  protected override asks(first: BossKind): boolean {
    return gd.xuanShang.checkTiaoZhanTabHint(first);
  }

  protected override drawBoss(boss: Boss | undefined): void {
    super.drawBoss(boss);
    // The text was just set by the base page; when it is empty there is no return time to replace.
    const isHalved = !!this.txt_more.text && doBossesHurry();
    if (isHalved) {
      const delay = gd.xuanShang.returnDelay(cm.monster[boss?.monster ?? 0]?.reliveDelay ?? 0);
      // A last part of zero is dropped with its one-character unit, so 5分0秒 becomes 5分. In 5分10秒 a
      // digit stands before the 0, so nothing is cut.
      const text = countdownText(Math.ceil(delay / 1000), { units: 2 }).replace(/(\D)0\D$/, '$1');
      this.txt_more.text = `复活时间：${text}（减半）`;
    }
    this.txt_more.textStyle = isHalved ? 'good' : 'small';
    this.drawWord(boss && kindOf(boss)?.type2);
  }

  private drawWord(group = 0): void {
    const { word = '', light = '' } = WORDS[group] ?? {};
    // Word and light are only set together, so an unchanged word means that the light is right
    // too. A group without words clears both.
    if (word === this.img_word.source) return;
    this.img_word.source = word;
    this.light.light = light;
  }
}
