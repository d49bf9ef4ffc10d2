/*
 * The panel follows the welfare boss of the current map. The map id leads to a row of cm.fuliboss,
 * whose key is also the monster id, and from there to the boss's name, its state and the
 * ownerships left today. A separate notification opens the reward notice.
 */
import { cm, emIns, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { good, left, type Line } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const OWNED = 814;
const REWARD_NOTICE = 811;

/** A welfare boss: who owns it, or when it returns, and how often the hero may still own one today. */
export class H5FuLiBossCtrl extends SidePanel {
  protected override subjects = () => [gd.arpgInst, gd.player, gd.hostGifts, gd.xuanShang];

  override update(id: number, data?: unknown): void {
    if (id === OWNED) uim.show(REWARD_NOTICE, new UIData(data));
  }

  protected override content(): PanelContent {
    const { curMapId } = gd.map;
    // On a map without a welfare boss the key stays undefined, so the row lookup fails and the
    // panel stays empty.
    const [key] = Object.entries(cm.fuliboss).find(([, row]) => row.duplicateid === curMapId) ?? [];
    const boss = cm.getMonsterConfig(Number(key));
    const row = cm.fuliboss[Number(key)];
    if (!boss || !row) return {};
    const owned = gd.hostGifts.fulixiezhuInfo?.fuLiGuiShuCount ?? 0;
    return {
      title: boss.name,
      lines: [
        this.state(boss.id),
        { text: '今日归属次数：', value: `${left(row.times - owned)}/${row.times}` },
      ],
    };
  }

  private state(monsterId: number): Line {
    // A return time above zero wins over any owner, since a boss that is waiting to return has
    // none to show.
    const returns = gd.xuanShang.mapMonster1Time[monsterId]?.reliveTime ?? 0;
    if (returns > 0) return { text: '复活倒计时：', until: returns, over: good('已刷新') };
    const owner = Object.values(emIns.getAllMonster?.() ?? {}).find(
      ({ uid, monsterObject }) => monsterObject?.monsterid === monsterId && gd.arpgInst.ownerDic[uid],
    );
    const name = owner && gd.arpgInst.ownerDic[owner.uid]?.name;
    return { text: '当前归属：', value: name ?? '当前无归属' };
  }
}
