/*
 * Shows the damage ranking of a finished boss fight with the player's own place and reward, while
 * a countdown runs. The countdown's end and both buttons take the same path: the window closes and
 * the message to leave is sent. A map notification closes the window without that message. Closing
 * stops the countdown in each case, so the message can't follow later.
 */
import { Notif } from '#data/Notif';
import { BoxUtil } from '#logic/items/BoxUtil';
import type { GridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { Countdown } from '#logic/time/Countdown';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { DuplicateModel } from '#net/models/DuplicateModel';
import type { WorldBossModel } from '#net/models/WorldBossModel';
import { ArrayCollection } from '#platform/controls/ArrayCollection';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { BagEquipRender } from '../cells/BagEquipRender';
import { ItemRendererBase } from '../ItemRendererBase';
import { PopUpBase } from '../PopUpBase';

const STAY = 29;
/** The row of those who are not in the ranking. */
const UNRANKED = 11;
const MEDALS = 3;

type Rank = NonNullable<Reply<typeof WorldBossModel, 2>['playerRankList'][number]>;

/** The end of a fight against the world boss: who struck how hard, and the own reward. Then the way out. */
export class YJMLCResultDialog extends skinned(PopUpBase, 'YJMLCResultDialogSkin') {
  override readonly showsGains = true;
  private readonly listArr = new ArrayCollection<Rank>();
  private readonly mylistArr = new ArrayCollection<GridData>();
  private readonly countdown = new Countdown(
    this,
    (left) => {
      this.txt_time.text = `(${left})秒`;
    },
    () => this.quitOut(),
  );

  protected override myCreated(): void {
    this.list.itemRenderer = YJMLCResultRender;
    this.list.dataProvider = this.listArr;
    this.mylist.itemRenderer = BagEquipRender;
    this.mylist.dataProvider = this.mylistArr;
    this.addAutoEventListener(() => this.quitOut(), this.btn_out, this.btn_close);
  }

  override refr(): void {
    this.bindSubject(gd.arpgInst);
    this.showRank();
    // The countdown takes its end as a moment in seconds, while the server's clock counts in
    // milliseconds.
    this.countdown.start(serverNow() / 1000 + STAY);
  }

  /** The player has left by another way: there is nothing more to leave. */
  override update(id: number): void {
    if (id === Notif.MAP) this.closeUI();
  }

  private showRank(): void {
    const ranking = gd.bossMaps.worldBossResultHurtRank;
    // Without a ranking the lists and the text stay as they are, but the countdown started after
    // this call still runs.
    if (!ranking) return;
    const players = present(ranking.playerRankList);
    // Ids are compared with equals() because they are objects for 64-bit numbers: two of them with
    // the same value needn't be the same object.
    const own = players.find(({ rId }) => rId.equals(gd.player.uid))?.rank;
    this.listArr.source = players;
    this.txt_rank.text = `我的排行：${own ?? '未上榜'}`;
    // The place in the ranking is the key of the reward row: place 2 reads row 2, and a player who
    // isn't in the list reads row 11.
    this.mylistArr.source = BoxUtil.getItem(cm.sjboss[own ?? UNRANKED]?.reward);
  }

  private quitOut(): void {
    this.closeUI();
    DuplicateModel.ins().send3();
  }

  protected override closed(): void {
    this.countdown.stop();
  }
}

class YJMLCResultRender extends skinned(ItemRendererBase<Rank>, 'YJMLCResultRenderSkin') {
  protected override toInitDataBase(): void {
    const { data } = this;
    if (!data) return;
    const hasMedal = data.rank <= MEDALS;
    // Place 2 shows hgfight_rank_icon2 and no number; place 4 shows no picture and the number 4.
    // Both fields are set in either case, so nothing of a row's former data remains.
    this.img_rank.source = hasMedal ? `hgfight_rank_icon${data.rank}` : null;
    this.txt_rank.text = hasMedal ? '' : data.rank;
    this.txt_name.text = data.roleName;
    this.txt_name.textStyle = data.rId.equals(gd.player.uid) ? 'good' : 'text';
    this.txt_score.text = Html.numToWan(data.totalHurt.toNumber());
  }
}
