/*
 * Lists the guide's entries as tabs and builds the views of the chosen one from its kind. draw()
 * serves both a choice of tab and a refresh, and rebuilds the content just when another entry is
 * chosen. Showing an entry with a prompt for the first time marks it in gd.rewardDots.onceRedDic
 * and sends a notice about the red dots. Links inside the texts lead to followGuide().
 */
import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { checkCondition } from '#logic/conditions/check';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { entries, toNumber } from '#logic/text/joined';
import { Group } from '#platform/ui/Group';
import { ColumnLayout, RowLayout } from '#platform/ui/layout/LinearLayout';
import { Label } from '#platform/ui/Label';
import { skinned } from '#platform/ui/skin/skinned';
import type { View } from '#platform/ui/View';
import { ActivityTimeUtil, cm, gd, ncm, uim } from '#registry';
import { BagEquipRender60, BagEquipRender68 } from '#ui/framework/cells/variants';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { EffectView } from '#ui/units/common/EffectView';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { guideText } from './guideText';

type Entry = NonNullable<RowOf<'zn'>>;

const FIRST_RECHARGE = 550;
/** Room for figures. */
const ROOM = 606;
const TALL = 360;

/** "open|window|page|window|page": the first window that is open to the hero. Other links are those of chat lines. */
function followGuide(link: string): void {
  // "event:open|12|1|34|2" gives first 12, page 1, second 34 and secondPage 2; numbers left out
  // become 0. Links of another kind are passed on whole, prefix included.
  const [kind, ...parts] = link.replace(/^event:/, '').split('|');
  if (kind !== 'open') return ChatAnnounce.onLink(link);
  const [first = 0, page = 0, second = 0, secondPage = 0] = parts.map(toNumber);
  if (first === FIRST_RECHARGE && gd.recharge.firstTotalGetBol === 1) return ncm.err('您已领取首充奖励');
  const isFirst = checkOpenLevel(first, page);
  // The second window counts only when the first is shut and the link names one.
  if (!isFirst && !(second && checkOpenLevel(second, secondPage))) return ncm.err('你已完成全部赞助');
  // The last number is also looked up as an activity, whichever window is about to open. Without
  // such a row there is nothing to check.
  const activity = cm.activitys[secondPage];
  if (activity && !ActivityTimeUtil.checkActivityState(activity)) return ncm.err('活动已过期');
  // Tests the text and not the number, so a page written as "0" is still handed over, while a
  // missing one gives null.
  if (isFirst) uim.show(first, parts[1] ? new UIData(null, page, secondPage) : null);
  else uim.show(second, parts[3] ? new UIData(null, secondPage) : null);
}

/** Groups of items: what comes out, and what goes in. */
function itemRows({ compounditemid }: Entry): View {
  const all = new Group(new ColumnLayout({ gap: 14 }));
  for (const group of entries(compounditemid, '|')) {
    const row = all.addChild(new Group(new RowLayout({ gap: 10, align: 'center' })));
    // The first item of a group is the result, shown large with its name; the others follow as
    // smaller cells.
    const [first, ...others] = itemCounts(group);
    if (!first) continue;
    const large = row.addChild(new BagEquipRender68());
    large.data = GridFactory.createItemGridVo(first.itemId, null, first.count);
    const name = row.addChild(new Label(nameOf(first.itemId), { size: 18, textColor: 0xf3d28a }));
    name.width = 150;
    for (const { itemId, count } of others) {
      row.addChild(new BagEquipRender60()).data = GridFactory.createItemGridVo(itemId, null, count);
    }
  }
  return all;
}

function figures({ show }: Entry): View {
  const row = new Group(new RowLayout({ gap: 0 }));
  const ids = entries(show);
  for (const id of ids) {
    const view = row.addChild(new EffectView());
    // Rounded down so that the row never outgrows the room: four figures get 151 each, 604 of 606.
    view.width = Math.floor(ROOM / ids.length);
    view.height = TALL;
    view.effect = toNumber(id);
  }
  return row;
}

const words = ({ text, range }: Entry): View => guideText(text, range, followGuide);

/** What an entry shows, by its kind. */
const kinds: Readonly<Record<number, (entry: Entry) => View[]>> = {
  1: (entry) => [words(entry)],
  2: (entry) => [itemRows(entry)],
  3: (entry) => [figures(entry)],
  4: (entry) => [words(entry), figures(entry)],
};

/** The entries of the guide. */
export class GuidePanel extends skinned(UIBase, 'GuidePanelSkin') {
  protected override subjects = () => [gd.angler, gd.serv];
  /**
   * The entry now in the content; 0 before the first one.
   */
  private shown = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.draw());
  }

  protected override draw(): void {
    // Checked at every draw, so an entry gets its tab once its conditions are met.
    const listed = inOrder(cm.zn).filter(({ conditions }) => checkCondition(conditions));
    this.tabs.show(
      listed.map(({ id, typeName, prompt }) => {
        // Ids start at 1 and the marks at 0, hence id - 1 here and below.
        return { key: id, name: typeName, unseen: prompt > 0 && !gd.rewardDots.onceRedDic[id - 1] };
      }),
    );
    const entry = cm.zn[this.tabs.chosen ?? 0];
    // Leaves the content and its scroll position alone when a refresh finds the same entry chosen.
    if (!entry || entry.id === this.shown) return;
    // Set before the notice at the end, which goes out through gd.angler, a subject of this panel.
    // A redraw caused by it stops at the check above.
    this.shown = entry.id;
    this.txt_title.text = entry.typeName;
    // Walks a copy, so that a view leaving the children while it is disposed can't make the loop
    // skip its neighbour.
    for (const old of this.content.children.slice()) (old as View).dispose();
    // A type without a builder leaves the content empty.
    for (const view of kinds[entry.type]?.(entry) ?? []) this.content.addChild(view);
    this.scroller.scrollTo({ v: 0 });
    if (!entry.prompt || gd.rewardDots.onceRedDic[entry.id - 1]) return;
    gd.rewardDots.onceRedDic[entry.id - 1] = true;
    gd.angler.sendNotif(Notif.RED_DOTS);
  }
}
