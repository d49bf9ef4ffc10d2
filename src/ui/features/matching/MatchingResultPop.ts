import type { Claim } from '#data/shapes/claims';
import { CallBack3 } from '#logic/CallBack';
import { YanglegeyangModel } from '#net/models/YanglegeyangModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, cm, gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';
import { canPay } from '#ui/units/common/Act';

const GAME = 996;
const PRIZE = 1;
const THE_PRIZE = 2;
/** What going on after a loss costs. */
const GO_ON = '2#300';
/** A prize that has not come by then was refused: the bag is full. */
const PATIENCE = 3000;

/** How a game of tiles has ended: opened with whether the board was cleared. */
export class MatchingResultPop extends skinned(PopUpBase<boolean>, 'MatchingResultPopSkin') {
  protected override subjects = () => [gd.sheep];
  private isRefused = false;
  /** The server has offered the prize. What it doesn't offer any more is gone: it was that of yesterday. */
  private wasOffered = false;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override tappedBeside(): void {}

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_continue, () => {
      // Without the price the board stays lost: another one must remain on offer.
      if (!canPay(GO_ON)) return;
      YanglegeyangModel.ins().send12();
      this.closeUI();
    });
    onTap(this.btn_again, () => {
      const model = YanglegeyangModel.ins();
      model.send9();
      model.send1();
      model.send2();
      this.closeUI();
    });
    onTap(this.btn_quit, () => this.quit());
  }

  private quit(): void {
    const leave = (): void => {
      uim.hide(GAME);
      this.closeUI();
    };
    if (!this.waits) return leave();
    const answered = (answer: number): void => {
      if (answer === AlertDialog.AGREE) leave();
    };
    AlertDialog.showAlert(
      '奖励尚未领取，退出后将失去奖励，是否退出?',
      '提示',
      ['取消', '确定'],
      new CallBack3(answered),
    );
  }

  override refr(): void {
    super.refr();
    this.isRefused = false;
    this.wasOffered = false;
    if (this.opd.data) celebrate(this, 'celebrate/burst');
  }

  /** Only the server says that the prize was taken: until then it can't be lost by a new game. */
  private get prize(): Claim {
    const { receiveList = [], receivedList = [] } = gd.sheep.rewardInfo ?? {};
    this.wasOffered ||= receiveList.length > 0;
    const isGone = this.wasOffered && receiveList.length === 0;
    return {
      key: 'tiles',
      reward: cm.xiaoxiaole[PRIZE]?.reward ?? '',
      title: '',
      state: receivedList.length > 0 ? 'claimed' : isGone ? 'closed' : 'ready',
      word: isGone ? '已过期' : undefined,
      claim: () => {
        YanglegeyangModel.ins().send6(THE_PRIZE);
        clock.after(PATIENCE, () => this.refuse(), this);
      },
    };
  }

  private refuse(): void {
    this.isRefused = true;
    this.redraw();
  }

  /** The board was cleared, and its prize is still to be taken. */
  private get waits(): boolean {
    return !!this.opd.data && this.prize.state === 'ready';
  }

  protected override draw(): void {
    const isWon = !!this.opd.data;
    const { prize, waits } = this;
    this.img_result.source = isWon ? 'matching_won' : 'matching_lost';
    this.txt_title.text = isWon ? '通关' : '没位置了';
    this.txt_what.text = waits
      ? '恭喜你通关成功，请领取奖励！'
      : isWon
        ? ''
        : '是否消耗300灵符移出三张卡片至桌面?';
    this.prize_row.visible = isWon;
    this.prize_row.data = isWon ? prize : null;
    this.btn_continue.visible = !isWon;
    this.btn_again.visible = !waits;
    // Who has no room for the prize isn't held here.
    this.btn_quit.visible = !waits || this.isRefused;
  }
}
