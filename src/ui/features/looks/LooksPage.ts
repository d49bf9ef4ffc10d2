/*
 * Lists the looks of one kind, puts them on or takes them off, and leads to what raises them. The
 * choice of kind and look is held by the two lists, and `draw` rebuilds everything else from it
 * and from the game data. Owned looks and looks that an item of the bag could give are merged, so
 * a look can be chosen before it is owned. Suits are a page of their own, created when their tab
 * is drawn and disposed of when another kind is drawn or the window closes.
 */
import { Global, globalNumber } from '#logic/globals';
import { getAttrByDisplay3, getNewAttr } from '#logic/text/attributeText';
import { ResUrl } from '#config/ResUrl';
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { isLookKindOpen } from '#logic/gear/lookKinds';
import { Html } from '#logic/Html';
import { toNumber } from '#logic/text/joined';
import { numbers } from '#logic/text/joined';
import { title_type as Kind } from '#logic/states';
import { TitleModel } from '#net/models/TitleModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { type GrowthLine, GrowthRow } from '#ui/units/growth/GrowthPage';
import { leavesFirst } from '#ui/framework/manager/innerParts';
import { Asking } from '#ui/units/common/Asking';
import { FashionSuitPage } from './FashionSuitPage';
import { changeLook, isWorn, KINDS, levelText, type Look, ownedLooks, signOf, SUITS, TOP } from './kinds';
import { LookFigure } from './LookFigure';

const UPGRADE = 709;
/** The row of `global` that says who may raise mounts. */
const MOUNTS = 43429;
const PER_BOSS = 10;
const LOOK_PICTURE = 23;

/** The item of the bag that gives a look or raises it. */
const itemFor = (look: number) => gd.fame.lookItems().find(({ titleId }) => titleId === look)?.item;
/**
 * An item whose look has no row in `cm.title` is dropped, since `flatMap` flattens the empty array
 * away.
 */
const waitingLooks = (): Look[] => gd.fame.lookItems().flatMap(({ titleId }) => cm.title[titleId] ?? []);

/**
 * An empty `describe` falls through to the plain attributes, because `||` is used and not `??`.
 */
const gainsOf = (look: Look): string => look.describe || look.attribute;

/** What all looks give. Of those that are ranked only the best of its kind counts. */
export function totalGains(): string {
  // The order by id decides ties: of two looks with the same highest rank, `find` returns the one
  // with the lower id, so just one of them counts.
  const owned = ownedLooks().toSorted((a, b) => a.id - b.id);
  const best = (look: Look): boolean => {
    const rivals = owned.filter(({ type, nbvalue }) => type === look.type && nbvalue > 0);
    const top = Math.max(...rivals.map(({ nbvalue }) => nbvalue));
    return rivals.find(({ nbvalue }) => nbvalue === top) === look;
  };
  // Looks without a rank count in full. With ranks 3 and 5 in the same type, the look ranked 3
  // adds nothing.
  const counted = owned.filter((look) => !look.nbvalue || best(look)).map(gainsOf);
  // Each entry holds a look id and a level, and level 2 is read from index 1 of its rows. These
  // gains are added even when the look itself was outranked above.
  const levels = (gd.fame.titlePosInfo ?? []).map((entry) => {
    const [id = 0, level = 0] = numbers(entry);
    return cm.titlelevel[id]?.[level - 1]?.attribute;
  });
  return getNewAttr([...counted, ...levels]);
}

/** What the hero can put on: looks of all kinds, and suits of them. */
export class LooksPage extends skinned(UIBase<number>, 'LooksPageSkin') {
  protected override subjects = () => [gd.worn, gd.fame, gd.zuoqi, gd.bag, gd.countData, gd.chongWu];
  private readonly figure = new LookFigure(this.grp_figure);
  private suits: FashionSuitPage | undefined;
  private readonly asking = new Asking();

  protected override myCreated(): void {
    this.looks.itemRenderer = GrowthRow;
    // A tap on an owned look changes what is worn; one that is not owned is merely chosen, so that
    // its figure and gains can be seen.
    this.looks.onItemTap(({ item }) => {
      const look = cm.title[item.key];
      if (look && gd.fame.titleDic[look.id]) changeLook(look);
      this.draw();
    });
    // The old choice belongs to another kind. Once it is cleared, `drawKind` picks what is worn in
    // the new one.
    this.kinds.onChoose(() => {
      this.looks.chosen = undefined;
      this.draw();
    });
    this.check_cut.onChange((on) => void (this.grp_stand.clip = on));
    // An item in the bag is used at once, through `asking`, so that a quick second tap does not
    // use another. Without an item the window for raising the look opens instead.
    onTap(this.btn_up, () => {
      const item = itemFor(this.looks.chosen ?? 0);
      if (item) this.asking.ask(item.itemId, () => gd.using.useItem(item));
      else uim.show(UPGRADE, new UIData(this.looks.chosen ?? 0));
    });
    onTap(this.btn_total, () => this.showTotal(true));
    onTap(this.grp_total, () => this.showTotal(false));
    leavesFirst(this.grp_total, () => this.showTotal(false));
  }

  /**
   * The second argument names the kind and the data names the look. Data of 0 or null becomes
   * undefined, which leaves the choice to `drawKind`.
   */
  override refr(): void {
    TitleModel.ins().send21();
    this.kinds.chosen = toNumber(this.opd.args[1] as number);
    this.looks.chosen = this.opd.data || undefined;
    this.showTotal(false);
  }

  /**
   * The sum is worked out when the panel is turned on, not at each drawing, so an open panel keeps
   * the text it was opened with.
   */
  private showTotal(on: boolean): void {
    this.grp_total.visible = on;
    if (on)
      this.txt_total.textFlow = Html.toEle(
        getAttrByDisplay3(totalGains(), { colour: 4013, nameColour: 4007 }) || '暂无属性',
      );
  }

  protected override draw(): void {
    const owned = ownedLooks();
    const waiting = waitingLooks();
    const isOf = (kind: number) => (look: Look) => look.type1 === kind;
    const kinds = KINDS.flatMap(({ key, name }) => {
      const isSuits = key === SUITS;
      const canRise = isSuits ? gd.fame.isSuitPartOpen() : gd.fame.checkAllTitleHint(key);
      const dot = canRise || waiting.some(isOf(key));
      const isOpen = isSuits ? checkOpenLevel(545) : isLookKindOpen(key);
      // A dot is enough to show a tab, even if the kind is not open yet or nothing in it is owned.
      // Without a dot the kind must be open and, except for suits, hold an owned look.
      return dot || (isOpen && (isSuits || owned.some(isOf(key)))) ? { key, name, dot } : [];
    });
    this.kinds.show(kinds);
    const kind = this.kinds.chosen ?? Kind.weapon;
    this.grp_looks.visible = kind !== SUITS;
    if (kind === SUITS) this.showSuits();
    else this.hideSuits();
    // A look can be owned and also have an item waiting. Both lists take their rows from
    // `cm.title`, so the set drops the second reference and the look gets one line.
    if (kind !== SUITS) this.drawKind(kind, [...new Set([...owned, ...waiting])].filter(isOf(kind)));
  }

  /**
   * Fills the list, then reads the choice back from it for the figure, texts and button. The
   * choice must be settled before the list is shown, and the look read after it.
   */
  private drawKind(kind: number, looks: readonly Look[]): void {
    // What is gone leaves its place to what is worn.
    if (!looks.some(({ id }) => id === this.looks.chosen)) this.looks.chosen = looks.findLast(isWorn)?.id;
    this.looks.show(looks.map((look) => ({ key: look.id, ...this.lineOf(look) })));
    const look = cm.title[this.looks.chosen ?? 0];
    this.figure.show(kind, look);
    // A title without an effect is a picture.
    const isPicture = look?.type === Kind.title && !look.specially;
    this.img_title.source = isPicture ? ResUrl.url(look.model, LOOK_PICTURE) : '';
    this.txt_name.text = look?.name ?? '';
    this.txt_gains.textFlow = Html.toEle(
      look && getAttrByDisplay3(gainsOf(look), { colour: 4013, nameColour: 4007 }),
    );
    this.txt_source.textFlow = Html.toEle([look?.showText, this.bossText(look)].filter(Boolean).join('\n'));
    const item = look && itemFor(look.id);
    const isOwned = !!look && !!gd.fame.titleDic[look.id];
    // At the end its levels can still be looked at.
    const isAtTop = isOwned && !item && levelText(look) === TOP;
    // A look that is not owned can be activated, one at its last level can be viewed, and the rest
    // can be raised. With no look the label does not matter, since the next line hides the button.
    this.btn_up.label = look && !isOwned ? '激 活' : isAtTop ? '查 看' : '升 级';
    this.btn_up.visible = !!look && (!!item || !!cm.titlelevel[look.id]);
    this.updateHint(this.btn_up, !!look && (!!item || gd.fame.checkCosPlayUpHint(look.id)));
    // A look that lasts has a timeout of 0, which hides the clock just as a missing entry does.
    const end = gd.fame.titleDic[look?.id ?? 0]?.timeout;
    this.txt_time.visible = !!end;
    if (end) this.txt_time.until(end);
  }

  private lineOf(look: Look): GrowthLine {
    // For mounts a condition in `global` must hold before a possible rise lights the dot. An item
    // in the bag lights it regardless.
    const canRise = look.type !== Kind.zuoqi || checkCondition(cm.global[MOUNTS]?.value);
    const dot = (canRise && gd.fame.checkCosPlayUpHint(look.id)) || !!itemFor(look.id);
    const isOwned = !!gd.fame.titleDic[look.id];
    return {
      name: look.name,
      level: isOwned ? [levelText(look), isWorn(look) && '穿戴中'].filter(Boolean).join(' ') : '未激活',
      faint: !isOwned,
      dot,
      ...signOf(look),
    };
  }

  /** One weapon grows with every boss that falls. */
  private bossText(look: Look | undefined): string {
    // The empty text for other looks is filtered out by `drawKind`, so no blank line follows the
    // source.
    if (!look || look.id !== globalNumber(Global.BOSS_WEAPON)) return '';
    const [plain, good] = [4007, 4013];
    // Both numbers are attack points, not kills: after 7 bosses the first one reads 70.
    const gained = `${PER_BOSS * gd.countData.getBossKillNum()}/${PER_BOSS * globalNumber(Global.BOSS_WEAPON_KILLS)}`;
    return [
      [plain, '每击杀'],
      [good, '1'],
      [plain, '只BOSS增加'],
      [good, String(PER_BOSS)],
      [plain, '点攻击力，已获得攻击力加成'],
      [good, gained],
    ]
      .map(([style, text]) => Html.str1(text!, Number(style)))
      .join('');
  }

  /**
   * Called at each drawing of the suits tab, so an existing page is kept, and with it the state it
   * holds.
   */
  private showSuits(): void {
    if (this.suits) return;
    this.suits = this.grp_suits.addChild(new FashionSuitPage());
    this.suits.show();
  }

  /**
   * Clearing the field lets the next `showSuits` build a new page; otherwise it would return early
   * and the tab would stay empty.
   */
  private hideSuits(): void {
    this.suits?.preDis();
    this.suits = undefined;
  }

  protected override closed(): void {
    this.hideSuits();
  }
}
