/*
 * Lets officers answer applications and set whether, and from which level, players may join
 * unasked. refr asks for the applications, and draw fills the controls and the list from gd.union.
 * Both controls go through set, and single and joint answers through answer, so each kind of
 * request is sent in one place.
 */
import { UnionModel, GuildSetting } from '#net/models/UnionModel';
import type { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { type PersonLine, PersonRow } from '#ui/units/people/PersonRow';

const [REFUSE, AGREE] = [1, 2];
/** The levels from which everybody may come in. */
const LEVELS = [1, 10, 20, 30, 40];

/** Who wants to join the guild, and who may come in without a question. */
export class UnionApplyList extends skinned(PopUpBase, 'UnionApplyListSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.list.itemRenderer = PersonRow;
    this.levels.show(LEVELS.map((key) => ({ key, name: key > 1 ? `${key}级` : '不限' })));
    // Switch and level travel in the same request, so a change of either one sends the current
    // value of the other with it.
    this.own(this.levels.onChoose(() => this.set(this.cb_auto.selected)));
    this.own(this.cb_auto.onChange((on) => this.set(on)));
    // The ids are read at the tap, so applications that came in since the window opened are
    // answered too.
    this.addAutoEventListener(() => this.answer(AGREE, ...this.ids), this.btn_all);
  }

  protected override subjects = () => [gd.union];

  override refr(): void {
    UnionModel.ins().send11();
  }

  private get ids(): Long[] {
    return gd.union.applyList.map(({ id }) => id);
  }

  private answer(kind: number, ...ids: Long[]): void {
    UnionModel.ins().send18(ids, kind);
  }

  /**
   * The switch goes out as 1 or 0, and a level that is not chosen counts as 1.
   */
  private set(isOpen: boolean): void {
    UnionModel.ins().send23(GuildSetting.TAKES_EVERYBODY, Number(isOpen), this.levels.chosen ?? 1);
  }

  protected override draw(): void {
    const { applyList, unionSettingDic } = gd.union;
    const setting = unionSettingDic[GuildSetting.TAKES_EVERYBODY];
    this.cb_auto.selected = setting?.value === 1;
    // Picks the highest step that the stored level reaches: 25 chooses 20. This relies on LEVELS
    // being in ascending order. Without a setting it is 1.
    this.levels.chosen = LEVELS.findLast((level) => level <= (setting?.level ?? 1));
    this.list.show(
      applyList.map(({ id, memberName, memberLevel }): PersonLine => {
        const acts = [
          { caption: '同意', run: () => this.answer(AGREE, id) },
          { caption: '拒绝', run: () => this.answer(REFUSE, id) },
        ];
        return { uid: id, name: memberName, level: memberLevel, acts };
      }),
    );
    this.txt_none.visible = applyList.length === 0;
    // Without applications the button is off, so no empty list of ids is sent.
    this.btn_all.enabled = applyList.length > 0;
  }
}
