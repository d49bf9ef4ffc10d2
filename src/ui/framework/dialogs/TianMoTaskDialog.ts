/*
 * Shows one task of each chain and lets the player claim its reward. `updateInfo` groups the
 * config rows by `type`, has `nextOf` choose and count one task for each group, and replaces the
 * list's entries, which the renderer draws. It runs on `refr` and again when the model reports
 * TASKS_CAME, so a claim shows in the list only after such a report.
 */
import type { RowOf } from '#config/tables';
import { GridFactory } from '#logic/items/GridFactory';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { TianmoModel } from '#net/models/TianmoModel';
import { ArrayCollection } from '#platform/controls/ArrayCollection';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { ItemRendererBase } from '../ItemRendererBase';
import { PopUpBase } from '../PopUpBase';

const TASKS_CAME = 680;

type TaskRow = RowOf<'tianmoTask'>;
const State = { open: 1, reached: 2, claimed: 3 } as const;

interface ShownTask {
  cfg: TaskRow;
  /** "done/needed" */
  count: string;
  state: number;
}

/** The tasks of the demon invasion: of each chain the one that is next. */
export class TianMoTaskDialog extends skinned(PopUpBase, 'TianMoTaskDialogSkin') {
  private readonly renderArr = new ArrayCollection<ShownTask>();

  protected override myCreated(): void {
    this.list_render.itemRenderer = TianMoTaskRender;
    this.list_render.dataProvider = this.renderArr;
  }

  override refr(): void {
    this.bindSubject(gd.tianmo);
    this.updateInfo();
  }

  override update(id: number): void {
    if (id === TASKS_CAME) this.updateInfo();
  }

  private updateInfo(): void {
    const tasks = inOrder(cm.tianmoTask);
    // Chains are sorted by their number. Inside a chain the rows keep the order of `inOrder`, on
    // which the choice of the first unclaimed task rests.
    const chains = [...new Set(tasks.map(({ type }) => type))].sort((a, b) => a - b);
    this.renderArr.replaceAll(
      chains.flatMap((chain) => nextOf(tasks.filter(({ type }) => type === chain)) ?? []),
    );
  }
}

/**
 * Tries three sources in turn: a reported task that isn't claimed, the claimed end of the chain,
 * and the first unclaimed row. If none fits, the result is undefined and the chain gets no entry
 * in the list.
 */
function nextOf(chain: readonly TaskRow[]): ShownTask | undefined {
  const { taskInfo, reward = [] } = gd.tianmo.tianMoTaskInfo ?? {};
  const isClaimed = ({ id }: TaskRow): boolean => reward.includes(id);
  for (const { key, value } of present(taskInfo)) {
    const cfg = chain.find(({ id }) => id === key);
    if (!cfg || isClaimed(cfg)) continue;
    // For a rate of 10, a value of 10 is reached, while 9 stays open and reads "9/10".
    const state = value >= cfg.rate ? State.reached : State.open;
    return { cfg, count: `${value}/${cfg.rate}`, state };
  }
  // The end of a chain is the row whose `next` is its own id. Once claimed it stays in the list as
  // a finished entry.
  const last = chain.find(({ id, next }) => id === next);
  if (last && isClaimed(last)) return { cfg: last, count: `${last.rate}/${last.rate}`, state: State.claimed };
  // No progress was reported for this chain, so its first unclaimed row is shown with a count of
  // zero.
  const first = chain.find((cfg) => !isClaimed(cfg));
  return first && { cfg: first, count: `0/${first.rate}`, state: State.open };
}

const labels: Readonly<Record<number, string>> = {
  [State.open]: '未达成',
  [State.reached]: '领 取',
  [State.claimed]: '已领取',
};

class TianMoTaskRender extends skinned(ItemRendererBase<ShownTask>, 'TianMoTaskRenderSkin') {
  protected override toInitUIInfo(): void {
    onTap(this.btn_state, () => {
      if (!this.data) return;
      TianmoModel.ins().send3(this.data.cfg.id);
      TianmoModel.ins().send1();
    });
  }

  protected override toInitDataBase(): void {
    const { data } = this;
    if (!data) return;
    // A row whose award gives no item falls back to id 0 and count 0.
    const { itemId = 0, count = 0 } = itemCount(data.cfg.award) ?? {};
    this.item.data = GridFactory.createItemGridVo(itemId, null, count);
    this.txt_name.text = data.cfg.desc;
    this.txt_count.text = data.count;
    this.btn_state.skinName = data.state === State.reached ? 'GoldButtonS' : 'BronzeButtonS';
    this.btn_state.label = labels[data.state] ?? '';
    // Only a reached task can be claimed; the open and claimed states both disable the button and
    // differ by label.
    this.btn_state.enabled = data.state === State.reached;
    this.img_hint.visible = data.state === State.reached;
  }
}
