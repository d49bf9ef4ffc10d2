import { present } from '#logic/lists';
import { Html } from '#logic/Html';
import { gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { bad, good } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const SLOTS = 6;

/** The battle of kings: who fights on either side, how many he has felled, and who carries the flag. */
export class H5KuafuWzzbCtrl extends SidePanel {
  protected override subjects = () => [gd.honourbattle, gd.arpgInst];

  protected override content(): PanelContent {
    const { wzzbFightInfo: fight, myCamp } = gd.honourbattle;
    const isOwn = ({ camp }: { camp: number }) => camp === myCamp;
    const fighters = present(fight?.duplicateInfoBean ?? []);
    const sides = [...fighters.filter(isOwn), ...fighters.filter((one) => !isOwn(one))];
    return {
      title: '击杀/击败玩家',
      lines: [
        instanceTime('战斗倒计时：'),
        ...sides.slice(0, SLOTS).map((one) => {
          const name = one.exist ? '逃兵' : Html.escape(one.roleName);
          const flag = fight?.qiZhiRid.equals(one.rid) ? ' ⚑' : '';
          return {
            text: (isOwn(one) ? good : bad)(name + flag),
            value: `${one.KillCount}/${one.KillPlayerCount}`,
          };
        }),
      ],
    };
  }
}
