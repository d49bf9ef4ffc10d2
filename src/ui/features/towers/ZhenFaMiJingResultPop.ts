/*
 * Builds the result window for a level of the formation realm, and the icons that lead to ways of
 * growing stronger. `outcome` goes from loss to the last level, then to a locked next level and at
 * last to an open one, and the first case that fits decides the note and the buttons. The icon
 * class is exported because the result of the beast challenge lists the same pictures.
 */
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { numbers } from '#logic/text/joined';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { type Outcome, ResultPop } from '#ui/units/panels/ResultPop';
import { rewardCells } from '#ui/units/rewardCells';
import { leaveInstance } from '#ui/units/panels/leaveInstance';

interface LevelResult {
  configId: number;
  /**
   * Zero is a loss; any other number is a victory.
   */
  success: number;
}

/** What each picture of a way to grow stands for: the window that it opens. */
const ways: Readonly<Record<number, number | undefined>> = {
  1: 501,
  2: 589,
  3: 518,
  4: 296,
  5: 596,
  6: 291,
  7: 504,
  8: 398,
  9: 506,
  10: 545,
};

/** How the fight for a level of the formation realm has ended; a loss shows how to grow stronger. */
export class ZhenFaMiJingResultPop extends skinned(ResultPop<LevelResult>, 'ZhenFaMiJingResultPopSkin') {
  protected override myCreated(): void {
    super.myCreated();
    this.list_fail.itemRenderer = ZhenFaMiJingIconRender;
  }

  protected override outcome({ configId, success }: LevelResult): Outcome {
    const level = cm.zhenFaMiJing[configId];
    const next = cm.zhenFaMiJing[level?.nextId ?? 0];
    const leave = { caption: '离开', run: leaveInstance };
    // The message carries no level, so the same call serves both for trying again and for going
    // on.
    const fight = { run: () => TongtianroadModel.ins().send9() };
    // Set before the cases part, so that a victory also empties the list instead of leaving old
    // icons in it.
    this.list_fail.show(success ? [] : numbers(level?.shibai));
    const rewards = rewardCells(level?.reward);
    if (!success) {
      return {
        won: false,
        rewards: [],
        note: `推荐战力:${level?.reference ?? 0} 可以通过以下途径提升战力`,
        ways: [leave, { ...fight, caption: '再次挑战' }],
        next: '秒后退出',
      };
    }
    // Must stand before the condition is read, because after the last level there is no `next` to
    // read it from.
    if (!next) return { won: true, rewards, note: '已全部通关', ways: [leave], next: '秒后退出' };
    // The next level exists but is still locked: the note names what is missing, and leaving is
    // the only button.
    if (!checkCondition(next.condition)) {
      const note = `不满足下层挑战条件：${getDiscontentCondition(next.condition)}`;
      return { won: true, rewards, note, ways: [leave], next: '秒后退出' };
    }
    return { won: true, rewards, ways: [{ ...fight, caption: '继续挑战' }, leave], next: '秒后进入下一层' };
  }
}

/**
 * The number it is given serves twice: as the end of the picture's name and as the key into
 * `ways`. Number 3 shows `icon_main_function_3` and opens window 518.
 */
export class ZhenFaMiJingIconRender extends skinned(ItemRendererBase<number>, 'ZhenFaMiJingIconSkin') {
  protected override toInitDataBase(icon: number): void {
    this.img_icon.source = `icon_main_function_${icon}`;
  }

  protected override toInitUIInfo(): void {
    this.own(
      onTap(this, () => {
        // Looked up at the tap, so it follows the number that the icon holds at that moment. A
        // number without an entry opens nothing.
        const window = ways[this.data ?? 0];
        if (window) uim.show(window);
      }),
    );
  }
}
