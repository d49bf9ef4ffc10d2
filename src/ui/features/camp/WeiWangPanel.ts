/*
 * Shows the player's rank in his camp with the step to the next one, the pay of the present rank
 * and the tasks that raise it. refr sets up the figure and sends for news, while draw rebuilds the
 * rest from gd and the tables, so the buttons only send requests and leave the state alone.
 */
import { campPart } from '#logic/guild/camp';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { WeiwangModel } from '#net/models/WeiwangModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { UIBase } from '#ui/framework/UIBase';
import { rules } from '#ui/units/common/rules';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { campTasks } from './campTasks';

const [WORDS, HELP] = [3330, 2787];
const SCALE = 1.44;

/** The player's prestige in his camp: what it gives, what the next level takes, and what earns it. */
export class WeiWangPanel extends skinned(UIBase, 'WeiWangPanelSkin') {
  private readonly figure = new UIPlayerAnimation(this.grp_figure);

  protected override myCreated(): void {
    rules(this.btn_help, HELP);
    this.txt_desc.textFlow = Html.toEle(Lang.getId(WORDS));
    this.own(this.txt_desc.onLink((link, { global }) => ChatAnnounce.onLink(link, global)));
    this.figure.x = this.grp_figure.width / 2;
    this.figure.y = this.grp_figure.height;
  }

  protected override subjects = () => [gd.player, gd.weiwang, gd.task, gd.bag, gd.zhenying];

  override refr(): void {
    this.figure.init(gd.player, SCALE);
    WeiwangModel.ins().send1();
  }

  protected override draw(): void {
    const level = gd.weiwang.getWeiWangLevel();
    // At the highest level there is no next row, so the step gets neither a next side nor a price.
    const [row, next] = [cm.weiWangRank[level], cm.weiWangRank[level + 1]];
    const isFirst = gd.zhenying.chooseZhenYing === 1;
    // Each row bears two titles: name for the first camp, name2 for anything else.
    const title = (rank: typeof row): string => (isFirst ? rank?.name : rank?.name2) ?? '';
    this.txt_rank.text = title(row);
    this.img_hud.source = campPart(row?.hud, '|') || null;
    this.step.show({
      now: row && { title: title(row), attribute: row.attribute },
      next: next && { title: title(next), attribute: next.attribute },
      about: 'prestige',
      deal: {
        caption: '提升境界',
        price: next?.cost,
        lack: '消耗材料不足',
        dot: gd.weiwang.getLevelUpHint(),
        run: () => WeiwangModel.ins().send3(),
      },
    });
    // Only a plain false in isRequired makes the pay ready: while weiWangInfo is missing, the
    // comparison fails and it counts as claimed.
    this.reward.data = {
      key: `prestige ${level}`,
      reward: row?.reward,
      title: `${title(row)}俸禄`,
      state: gd.weiwang.weiWangInfo?.isRequired === false ? 'ready' : 'claimed',
      claim: () => WeiwangModel.ins().send4(false),
    };
    const tasks = campTasks();
    this.list.show(tasks);
    this.txt_none.visible = tasks.length === 0;
  }

  /**
   * The figure is made by this page itself, so it has to be released here.
   */
  override dispose(): void {
    this.figure.dispose();
    super.dispose();
  }
}
