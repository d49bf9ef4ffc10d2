/*
 * Shows the player's farming level, the points gathered and the exchange of points for coupons. A
 * refresh asks the server for the state, and `draw` builds the page from `daJinInfo` together with
 * the level's row and the row that follows it. Until a state for this very activity is there, just
 * the aim is told.
 */
import type { RowOf } from '#config/tables';
import { Html } from '#logic/Html';
import { entries, fields, toNumber } from '#logic/text/joined';
import { present } from '#logic/lists';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { rules } from '#ui/units/common/rules';
import { ActivityPage } from '#ui/activity/ActivityPage';

const RULES = 3322;
const COUPON = 54000001;
/** Which bosses count, by the rebirth level up to which they do. */
const BOSSES = 46072;

type Level = RowOf<'dajin'>;

/**
 * Takes the first entry whose bound is not below the player's rebirth level, so the entries must
 * stand in rising order: with bounds 3 and 6, level 4 gets the second. Beyond the last bound a
 * fixed text is used.
 */
function aim(): string {
  const bosses = entries(cm.global[BOSSES]?.value).map((entry) => fields(entry));
  const name = bosses.find(([bound]) => gd.zhuansheng.lv <= toNumber(bound))?.[1];
  return name ? `击杀${name}及以上至尊可获得进度值` : '击杀雷神至尊及以上至尊可获得进度值';
}

/** The levels round the player's own whose rules are told. */
function levelsNear({ id }: Level): Level[] {
  // The own level is never among them. Id 1 gives 2 to 6, id 10 gives 9 and 11 to 14, and id 30
  // gives 26 to 29 and 31. Ids without a row are dropped.
  const ids =
    id === 1
      ? [2, 3, 4, 5, 6]
      : id <= 27
        ? [id - 1, id + 1, id + 2, id + 3, id + 4]
        : [26, 27, 28, 29, 30, 31].filter((one) => one !== id);
  return present(ids.map((one) => cm.dajin[one]));
}

/** Bosses raise the level of farming and bring points, which are exchanged so many times a day. */
export class FarmingPage extends skinned(ActivityPage, 'FarmingPageSkin') {
  static readonly showTypes = [470002];
  protected override subjects = () => [gd.races, gd.zhuansheng];

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_rules, RULES);
    this.held.show(COUPON);
    this.bar.labelFunction = () => '';
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send319(this.row.id);
  }

  protected override draw(): void {
    this.txt_aim.text = aim();
    const state = gd.races.daJinInfo;
    // The state is shared by activities of this kind, so one that belongs to another id is not
    // shown.
    const level = state?.activityId === this.row.id ? cm.dajin[state.configId] : undefined;
    this.grp_state.visible = !!level;
    if (!state || !level) return;
    // No row under `nextId` means the highest level: both labels then tell the same level.
    const next = cm.dajin[level.nextId];
    this.txt_point.text = `已获得打金点：${state.point}`;
    this.txt_cur.text = `${level.lv}级`;
    this.txt_next.text = `${(next ?? level).lv}级`;
    this.txt_pro.text = next ? `${state.progress}/${next.num}` : '已满级';
    // At the highest level the bar stands at 1 of 1, which is full.
    this.bar.maximum = next?.num || 1;
    this.bar.value = next ? Math.min(state.progress, next.num) : 1;
    const left = Html.str1(`${level.time - state.count}/${level.time}`, 4013);
    this.txt_cs.textFlow = Html.toEle(`${Html.str1('今日可兑换次数：', 4007)}${left}`);
    const lines = levelsNear(level).map(({ lv, time }) =>
      Html.str1(`打金${lv}级 每日兑换上限:${time}次`, 4013),
    );
    const price = Html.str1(`每次花${level.cost}打金点兑换打金券`, 4007);
    this.txt_gz.textFlow = Html.toEle([price, Html.str1('兑换次数规则：', 4003), ...lines].join('<br>'));
    // The day's count is looked at first, so a player who lacks both turns and points is told of
    // the turns.
    const lacks =
      state.count >= level.time ? '可兑换次数不足' : state.point < level.cost ? '打金点不足' : undefined;
    const run = (): void => ActivityModel.ins().send321(this.row.id);
    // The exchange gets either a hint or a `run`, never both, so the request is not offered while
    // something is lacking.
    this.exchange.show({ caption: '兑 换', dot: !lacks, ...(lacks ? { hint: lacks } : { run }) });
  }
}
