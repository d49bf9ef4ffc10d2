/*
 * Pairs boss names with rows of `cm.bossTiaoZhan` and shows beside each how many rewards are left.
 * A tap hands the boss's map and `showid` to `fightForReward`, together with the callback that
 * makes the call and ends the talk.
 */
import { fightForReward, rewardsLeft } from '#logic/maps/bossRewards';
import { fields, numberAt, numbers } from '#logic/text/joined';
import { NpcModel } from '#net/models/NpcModel';
import { cm, gd } from '#registry';
import { barrierOf } from './barriers';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { lacking, type NpcOption } from './OptionRow';

/** Calls bosses: `button` has their names and `param` their rows, joined by "#". */
export class NpcCallBossDialog extends NpcTextDialog {
  protected override refresh(npc: NpcRow): void {
    super.refresh(npc);
    this.txt_name.text = npc.little;
  }

  protected override options({ button, param }: NpcRow): NpcOption[] {
    const bosses = numbers(param);
    // Names beyond the number of rows are dropped, which keeps `bosses[i]!` valid: three names and
    // two rows give two options.
    return fields(button)
      .slice(0, bosses.length)
      .map((caption, i) => this.optionOf(caption, bosses[i]!));
  }

  /** Called bosses count as those at home. */
  private optionOf(caption: string, row: number): NpcOption {
    const { conditionTab: condition = '', mapid, showid } = cm.bossTiaoZhan[row] ?? {};
    const home = [numberAt(mapid, 0), numberAt(showid, 0)] as const;
    const left = rewardsLeft(...home);
    // Undefined means no count to show. A count of 0 or -1 reads as 0 and closes the option.
    const hint = left === undefined ? {} : { hint: `剩余奖励次数：${Math.max(0, left)}`, isOpen: left > 0 };
    const call = (): boolean => {
      // The hero is set to fight on his present map, since the boss comes to him there.
      gd.arpgInst.fightOn(gd.map.curMapId, numberAt(showid, 0));
      NpcModel.ins().send1(row);
      this.endTalk();
      return true;
    };
    const run = (): void => void fightForReward(...home, call);
    // The barrier is spread after the count, so what it sets replaces the count's hint.
    return { caption, ...hint, ...lacking(barrierOf({ condition })), run };
  }
}
