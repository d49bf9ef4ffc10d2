/*
 * Builds the side panel of a battle between two camps. The fight info gives the fighters and the
 * flag, while the buff info tells who still has to choose a skill. That choice decides whether the
 * countdown to the start and the button for choosing are shown.
 */
import { present } from '#logic/lists';
import { Html } from '#logic/Html';
import { isInstanceOver } from '#logic/maps/instances';
import { secondsLeft } from '#logic/time/server';
import { CHOOSING } from '#net/models/GamepvpModel';
import { gd, uim } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { bad, good } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const SLOTS = 6;
const SKILL_WINDOW = 752;

/** The battle of kings: who fights on either side, how many he has felled, and who carries the flag. */
export class H5KuafuWzzbCtrl extends SidePanel {
  protected override subjects = () => [gd.honourbattle, gd.running];

  protected override content(): PanelContent {
    const { wzzbFightInfo: fight, myCamp, myBuffPanelInfo: own, allBuffPanelInfo } = gd.honourbattle;
    const begins = gd.running.createTime + CHOOSING;
    // The fight begins earlier when all have chosen their skills.
    const isChoosing = Object.values(allBuffPanelInfo).some(({ select }) => !select);
    // One fighter without a choice keeps the countdown; with no buff info at all, there is none.
    const isAhead = isChoosing && !isInstanceOver() && secondsLeft(begins) > 0;
    const isOwn = ({ camp }: { camp: number }) => camp === myCamp;
    const fighters = present(fight?.duplicateInfoBean ?? []);
    // Own camp first, as the cut to SLOTS comes after: with 4 on each side, all 4 of his own and 2
    // of the others are shown.
    const sides = [...fighters.filter(isOwn), ...fighters.filter((one) => !isOwn(one))];
    return {
      title: '击杀/其中玩家',
      lines: [
        ...(isAhead ? [{ text: '开战倒计时：', until: begins, done: () => this.draw() }] : []),
        instanceTime('战斗倒计时：'),
        ...sides.slice(0, SLOTS).map((one) => {
          const name = one.exist ? '逃兵' : Html.escape(one.roleName);
          // The flag is matched by rid, so fighters of the same name are not mixed up.
          const flag = fight?.qiZhiRid.equals(one.rid) ? ' ⚑' : '';
          return {
            text: (isOwn(one) ? good : bad)(name + flag),
            value: `${one.KillCount}/${one.KillPlayerCount}`,
          };
        }),
      ],
      acts:
        isAhead && own && !own.select
          ? [{ caption: '选择技能', run: () => void uim.show(SKILL_WINDOW) }]
          : [],
    };
  }
}
