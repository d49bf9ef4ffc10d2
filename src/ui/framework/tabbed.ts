import type { Container } from 'pixi.js';
import { checkOpenLevel, checkShowPageBtn } from '#logic/conditions/openLevel';
import { ArrayCollection } from '#platform/controls/ArrayCollection';
import type { Group } from '#platform/ui/Group';
import { RadioButtonGroup } from '#platform/ui/RadioButtonGroup';
import { tellMissing } from './missing';
import type { TabItem, TabStrip } from './TabStrip';
import type { WindowArgs } from '#registry';
import type { UIBase } from './UIBase';

type WindowClass = abstract new (...args: never[]) => UIBase;
export type PageClass = new () => UIBase;

const tabsText = (items: readonly TabItem[]): string =>
  items.map(({ value, open }) => `${value}${open ? '' : '-'}`).join();

/**
 * Gives a window or page its tabs, each with a page that stands in `group_page`. State `radioName` and `pages`, by
 * page number; the rest follows. A page with work of its own overrides `onRadioSelected`, makes `page` and calls the
 * base.
 */
export function tabbed<B extends WindowClass>(base: B) {
  abstract class Tabbed extends (base as unknown as abstract new () => UIBase) {
    declare readonly group_page?: Group;
    /** The tabs' names by page number; a page without a name has no tab. */
    radioName: string[] = [];
    /** The pages' classes by page number. */
    pages: Readonly<Record<number, PageClass>> = [];
    /** What lights the red dots of the tabs, by page number. */
    tabDots: Readonly<Record<number, () => boolean>> = {};
    /** The same for the quiet marks of what was never looked at. */
    tabNews: Readonly<Record<number, () => boolean>> = {};
    page: UIBase | null = null;
    /** The chosen tab. Setting its value by code turns no page: call `onRadioSelected` as well. */
    readonly occupation = new RadioButtonGroup();
    radioList: TabStrip | null = null;
    currSelectRadioIndex = -1;
    private openedOn = -1;
    /** The tabs that the strip was made of. */
    private shownTabs = '';

    /** The page that the opener asks for. */
    protected abstract askedPage(): unknown;
    /** The window whose open levels and gates hold for the tabs; 0 for none. */
    protected abstract get gate(): number;
    protected abstract makeStrip(items: ArrayCollection<TabItem>): TabStrip;
    abstract setLabelTitle(text: string): void;

    protected override myCreated(): void {
      super.myCreated();
      this.own(
        this.occupation.onChange((value) => {
          this.radioList?.reveal(value);
          // A page that isn't open yet can be looked at, and says when it will be.
          checkOpenLevel(this.gate, value, true);
          this.onRadioSelected(value);
        }),
      );
    }

    override refr(): void {
      super.refr();
      const told = this.askedPage();
      const asked = told === undefined || told === null ? undefined : Number(told);
      this.showRadio();
      this.updaRedHint();
      if (asked !== undefined && !this.isBuilt(asked)) {
        tellMissing(`${this.constructor.name} has no page ${asked}`);
      }
      const page =
        asked === undefined
          ? (this.litPage() ?? this.firstPage())
          : this.isShown(asked) && this.checkAddItem(asked)
            ? asked
            : this.firstPage();
      this.openedOn = page;
      this.occupation.selectedValue = page;
      this.radioList?.reveal(page);
      this.onRadioSelected(page);
    }

    /** Builds the strip of tabs anew: open ones first. With one tab there is none. */
    showRadio(): void {
      this.radioList?.dispose();
      this.radioList = null;
      const items = this.tabItems();
      this.shownTabs = tabsText(items);
      if (items.length < 2) return;
      this.radioList = this.makeStrip(new ArrayCollection<TabItem>(items));
      this.radioList.isLit = (tab) => this.isLit(tab);
    }

    private tabItems(): TabItem[] {
      const items = this.radioName.flatMap((showDesc, value) =>
        this.hasTab(value) ? [{ group: this.occupation, value, showDesc, open: this.isTabOpen(value) }] : [],
      );
      return items.sort((a, b) => Number(b.open) - Number(a.open));
    }

    /** Says whether a page is open to the player. Tabs of others are grey and stand last. */
    isTabOpen(page: number): boolean {
      return checkOpenLevel(this.gate, page);
    }

    /** Says whether a page has a tab now. */
    checkAddItem(_page: number): boolean {
      return true;
    }

    /** What a page is shown with: the window's own record unless told otherwise. Its `args` are meant for the first page. */
    pageData(page: number): WindowArgs | null {
      const record = this._openData;
      return record && page !== this.openedOn ? { ...record, args: [] } : record;
    }

    protected override draw(): void {
      super.draw();
      // Tabs come, go and open while the window stands.
      if (tabsText(this.tabItems()) !== this.shownTabs) {
        this.showRadio();
        this.radioList?.reveal(this.currSelectRadioIndex);
      }
      this.updaRedHint();
    }

    /** Lights the red dots of the tabs: `tabDots`, or with `hintTab`. Nothing waits on a page that is closed yet. */
    updaRedHint(): void {
      for (const key of Object.keys({ ...this.tabDots, ...this.tabNews })) {
        const page = Number(key);
        const tab = this.radioList?.tabOf(page);
        if (!tab) continue;
        const isOpen = this.isTabOpen(page);
        const isLit = isOpen && !!this.tabDots[page]?.();
        if (!isLit && isOpen && this.tabNews[page]?.()) this.updateMark(tab, false, true);
        else this.hintTab(page, isLit);
      }
    }

    hintTab(page: number, on: boolean): void {
      this.updateHint(this.radioList?.tabOf(page), on);
    }

    override updateHint(
      control: Container | null | undefined,
      on: boolean,
      dx = 14,
      dy = -2,
      image?: string,
    ): void {
      super.updateHint(control, on, dx, dy, image);
      if (control && control.parent === this.radioList) this.radioList?.dotsChanged();
    }

    /** Turns to a page. */
    onRadioSelected(index: number): void {
      const Page = this.pages[index];
      if (Page && !(this.page && index === this.currSelectRadioIndex)) {
        this.dropPage();
        this.setLabelTitle(this.radioName[index] ?? '');
        this.page = new Page();
      }
      this.currSelectRadioIndex = index;
      const { page } = this;
      if (!page) return;
      if (!page.parent) this.group_page?.addChild(page);
      if (Page || !page.inView) page.show(this.pageData(index));
    }

    /** The tab stays as the player has chosen it. */
    override askAnew(): void {
      this.page?.askAnew();
    }

    /** Hides and ends the page. */
    protected dropPage(): void {
      const { page } = this;
      this.page = null;
      page?.preDis();
    }

    protected override closed(): void {
      super.closed();
      this.dropPage();
      this.currSelectRadioIndex = -1;
    }

    /** Openers may ask for a page that the window doesn't have. */
    private isBuilt(page: number): boolean {
      return page in this.pages || Object.keys(this.pages).length === 0;
    }

    private isShown(page: number): boolean {
      return this.isBuilt(page) && checkShowPageBtn(this.gate, page);
    }

    private hasTab(page: number): boolean {
      return !!this.radioName[page] && this.isShown(page) && this.checkAddItem(page);
    }

    private firstPage(): number {
      const first = this.radioName.findIndex((_, page) => this.hasTab(page));
      return Math.max(0, first);
    }

    private litPage(): number | undefined {
      const lit = (this.radioList?.children ?? []).filter((tab) => this.isLit(tab));
      return lit.length > 0 ? Math.min(...lit.map(({ radio }) => radio.value)) : undefined;
    }
  }
  return Tabbed as unknown as Omit<B, 'prototype'> & (new () => InstanceType<B> & Tabbed);
}
