import type { Claim } from '#data/shapes/claims';
import { YanglegeyangModel } from '#net/models/YanglegeyangModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';

const GAME = 996;
const PRIZE = 1;
const THE_PRIZE = 2;

/** How a game of tiles has ended: opened with whether the board was cleared. */
export class MatchingResultPop extends skinned(PopUpBase<boolean>, 'MatchingResultPopSkin') {
  protected override subjects = () => [gd.sheep];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override tappedBeside(): void {}

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_continue, () => {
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
    onTap(this.btn_quit, () => {
      uim.hide(GAME);
      this.closeUI();
    });
  }

  override refr(): void {
    super.refr();
    if (this.opd.data) celebrate(this, 'celebrate/burst');
  }

  /** Only the server says that the prize was taken: until then it can't be lost by a new game. */
  private get prize(): Claim {
    const isTaken = (gd.sheep.rewardInfo?.receivedList.length ?? 0) > 0;
    return {
      key: 'tiles',
      reward: cm.xiaoxiaole[PRIZE]?.reward ?? '',
      title: '',
      state: isTaken ? 'claimed' : 'ready',
      claim: () => YanglegeyangModel.ins().send6(THE_PRIZE),
    };
  }

  protected override draw(): void {
    const isWon = !!this.opd.data;
    const { prize } = this;
    const waits = isWon && prize.state === 'ready';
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
    this.btn_again.visible = this.btn_quit.visible = !waits;
  }
}
