/*
 * The panel reports on the invasion of the demons. Two settings give the demons and their leader
 * for the strength of the current field, and gd.tianmo adds health and times of death. The content
 * joins both by monster id into one line for each demon, with the leader and the count of the
 * living above them.
 */
import { fightAt } from '#logic/links';
import { fieldsOf } from '#logic/maps/battlefields';
import { entries, fields, numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { TianmoModel } from '#net/models/TianmoModel';
import { present } from '#logic/lists';
import { cm, gd, uim } from '#registry';
import { dayMinute, eventTime } from '#ui/units/panels/ends';
import { bad, good, type Line } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const FIELD = 4;
const EVENT = 16;
/** Minutes after the beginning at which the leader comes. */
const LEADER_COMES = 10;
/** The settings: the demons with their seconds of return and places, and their leader, for each strength of the field. */
const Setting = { DEMONS: 43034, LEADER: 43058 } as const;

function here(setting: number): string {
  const groups = fields(cm.global[setting]?.value, '|');
  // The position of the map among the fields picks the group at the same position in the setting.
  // A map that is not found gives -1, which is raised to 0, the first group.
  const place = fieldsOf(FIELD).findIndex(({ mapid }) => mapid === gd.map.curMapId);
  return groups[Math.max(0, place)] ?? '';
}
const TASKS = 449;

/** The invasion of the demons: how many live, how hurt they are, and the way to each. */
export class H5TianMoCtrl extends SidePanel {
  protected override subjects = () => [gd.tianmo, gd.serv];

  protected override content(): PanelContent {
    const demons = this.demons();
    const [leader = 0, x = 0, y = 0] = numbers(here(Setting.LEADER));
    const toLeader = (): void => fightAt(x, y, leader);
    const openTasks = (): void => {
      TianmoModel.ins().send1();
      uim.show(TASKS);
    };
    return {
      title: '天魔来袭',
      lines: [
        eventTime(EVENT),
        { ...this.leader(), go: toLeader },
        {
          text: '地图剩余天魔：',
          value: good(`${demons.filter(({ isAlive }) => isAlive).length}/${demons.length}`),
        },
        ...demons.map(({ line }) => line),
      ],
      acts: [{ caption: '天魔任务', run: openTasks, dot: gd.tianmo.getTianMoRedHint() }],
    };
  }

  /** What is known of the demons of this map. */
  private get known() {
    const { bossHpInfo } = gd.tianmo;
    // Reports about another map are ignored; until one for this map arrives, every demon has
    // health 0 and is shown as killed.
    return bossHpInfo?.mapCfgId === gd.map.curMapId ? bossHpInfo : undefined;
  }

  /**
   * The time is in milliseconds; it is undefined when the report has no entry for the monster.
   */
  private diedAt(monster: number): number | undefined {
    const entry = this.known?.monsterTimeList.map((text) => numbers(text)).find(([id]) => id === monster);
    return entry?.[1];
  }

  private leader(): Line {
    const [leader = 0] = numbers(here(Setting.LEADER));
    // Start and delay are both minutes of the day: a start at 1200 brings the leader at 1210,
    // which is 20:10.
    const comes = dayMinute((cm.dailyActivityTime[EVENT]?.startTime ?? 0) + LEADER_COMES);
    const text = '天魔首领：';
    // Death is checked first, because after the hour of arrival a dead leader would otherwise be
    // shown as present.
    if ((this.diedAt(leader) ?? 0) > 0) return { text, value: bad('已击杀') };
    if (serverNow() / 1000 >= comes) return { text, value: good('已刷新') };
    return { text, until: comes, over: good('已刷新') };
  }

  private demons(): { isAlive: boolean; line: Line }[] {
    return entries(here(Setting.DEMONS)).map((entry) => {
      const [monster = 0, returns = 0, x = 0, y = 0] = numbers(entry);
      // A demon missing from the health list counts as dead, even without a time of death.
      const health = present(this.known?.hpList ?? []).find(({ key }) => key === monster)?.value ?? 0;
      const died = this.diedAt(monster) ?? 0;
      const text = cm.getMonsterConfig(monster)?.name ?? '';
      const isAlive = health > 0;
      if (!isAlive) {
        // Milliseconds become seconds before the delay is added: a death at 1,700,000,000,000 with
        // 600 seconds of return ends at 1,700,000,600. Without a time of death there is no
        // countdown.
        const until = died > 0 ? died / 1000 + returns : undefined;
        return { isAlive, line: { text, value: bad('已击杀'), until, over: bad('已击杀') } };
      }
      const go = (): void => fightAt(x, y, monster);
      return { isAlive, line: { text, value: good(`${health}%`), go } };
    });
  }
}
