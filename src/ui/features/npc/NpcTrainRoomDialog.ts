import { Notif } from '#data/Notif';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { constants } from '#logic/constants';
import { Lang } from '#logic/Lang';
import { practiceXp } from '#logic/maps/practiceRooms';
import { deliverToFindNpc } from '#logic/maps/travel';
import { TaskState } from '#logic/states';
import { fields, numbers } from '#logic/text/joined';
import { cm, gd, ncm } from '#registry';
import { showSource } from '#ui/units/common/Act';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { lacking, type NpcOption } from './OptionRow';

/** The task that sends the player here; its guide begins with the talk. */
const PRACTICE_TASK = 23;
const RULES = 90001;
/** Counters have changed. */
const COUNTED = 774;

/**
 * The keeper of the practice rooms. `button` has a caption and a remark for each way, joined by "#" and "&". The texts
 * name the experience that the rooms give as {0} to {2}, and the coins at hand as {3} and {4}, and the
 * visits left today as {5}.
 */
export class NpcTrainRoomDialog extends NpcTextDialog {
  protected override myCreated(): void {
    super.myCreated();
    const task = gd.task.currentMainTask;
    if (task?.id === PRACTICE_TASK && task.state === TaskState.Accepted)
      gd.task.sendNotif(Notif.MAIN_TASK, task);
  }

  protected override refresh(npc: NpcRow): void {
    this.bindSubject(gd.bag, gd.countData);
    super.refresh(npc);
  }

  override update(id: number): void {
    if (id !== Notif.BAG && id !== COUNTED) return;
    if (this.isTurned) this.showRules();
    else this.refr();
  }

  protected override text({ depiction }: NpcRow): string {
    return Lang.get(depiction, ...figures());
  }

  protected override options({ deliver, button }: NpcRow): NpcOption[] {
    const captions = fields(button, '&');
    const rooms = numbers(deliver).map((id, i): NpcOption => {
      const [caption = '', hint = ''] = fields(captions[i]);
      const { condition, cost: price } = cm.deliver[id] ?? {};
      // Who is too weak needn't look for the price yet.
      if (!checkCondition(condition)) {
        const reason = getDiscontentCondition(condition);
        return { caption, hint: reason, isOpen: false, run: () => ncm.err(reason) };
      }
      const run = (): void => {
        if (!deliverToFindNpc(id, true)) showSource({ price });
      };
      return {
        caption,
        hint,
        ...(gd.countData.getLianGongFangLeftCount() <= 0 && lacking('今日次数已用完')),
        run,
      };
    });
    return [
      ...rooms,
      { caption: '查看练功房规则', run: () => this.showRules() },
      { caption: '退  出', run: () => this.endTalk() },
    ];
  }

  private showRules(): void {
    this.turnTo(Lang.getId(RULES, ...figures()), [], '返  回');
  }
}

function figures(): number[] {
  const { TrainRooms, TrainRoomCoin } = constants;
  return [
    ...[0, 1, 2].map((i) => practiceXp(cm.liangongfang[TrainRooms[i] ?? 0]?.pointXp, gd.player.level)),
    ...[0, 1].map((i) => gd.bag.getCount(TrainRoomCoin[i] ?? 0, true)),
    gd.countData.getLianGongFangLeftCount(),
  ];
}
