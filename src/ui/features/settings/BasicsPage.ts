/*
 * Shows and changes the width of view, the volumes and mute, and holds the operator's terms and a
 * page about the use of personal data. Drawing reads the settings, while taps send changes to the
 * server, so a tapped view is marked once the setting itself has changed. The links to the terms
 * are made once, on creation; the other buttons are shown or hidden on each refresh by the launch
 * settings. The data page asks the usage service for a count and drops answers that a later
 * question has overtaken.
 */
import { isMiniGame } from '#logic/windows';
import { sendSetting, Setting, setting } from '#logic/settings';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { NetManager } from '#net/NetManager';
import { appShell } from '#platform/host/appShell';
import { reloadGame, reloadPage } from '#platform/host/reload';
import { Button } from '#platform/ui/Button';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { launchSettings } from '#platform/Vars';
import { gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { followSlider } from './followSlider';
import { SettingTick } from './SettingTick';
import { askUsage, categories, ranges } from './usage';

const TERMS = 708;

interface View {
  index: number;
  text: string;
  /** How much larger things are drawn. */
  zoom: number;
}

const views: readonly View[] = [
  { index: 1, text: '1.0倍宽阔视野', zoom: 1.5 },
  { index: 2, text: '1.25倍宽阔视野', zoom: 1.25 },
  { index: 3, text: '1.5倍宽阔视野', zoom: 1 },
];
/**
 * Choices 1, 2 and 3 become 100, 50 and 0, so a wider view has a smaller number; chosenView turns
 * them back.
 */
const valueOf = (choice: number): number => Math.max(150 - 50 * choice, 0);

/**
 * Picks the choice nearest to the stored number: 76 gives 1, 75 and 25 give 2, 24 gives 3. A
 * missing or negative number counts as choice 2.
 */
function chosenView(): number {
  const value = gd.setting.settingDic[Setting.VIEW_SCALE]?.value;
  if (value === undefined || value < 0) return 2;
  if (value > 75) return 1;
  return value < 25 ? 3 : 2;
}

/** A part of the world as large as it is seen. */
class ViewCard extends skinned(ItemRenderer<View>, 'ViewCardSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { text, zoom } = this.data;
    this.txt.text = text;
    this.scene.scale.set(zoom);
    // Half of the difference in size keeps the middle in place: in a group 200 wide, zoom 1.5 puts
    // the scene at -50.
    this.scene.position.set((this.grp_view.width * (1 - zoom)) / 2, (this.grp_view.height * (1 - zoom)) / 2);
  }
}

/** The operator's texts, which the login page has read with the list of servers. */
const terms = [
  { name: 'userAgreement', title: '用户注册协议' },
  { name: 'userPrivacy', title: '用户隐私政策', canWithdraw: true },
  { name: 'childrenprivacy', title: '儿童隐私保护指引' },
  { name: 'thirdparty', title: '第三方信息共享清单' },
] as const;

/** How wide the world is seen, how loud it is, and what the operator has to tell. */
export class BasicsPage extends skinned(UIBase, 'BasicsPageSkin') {
  protected override subjects = () => [gd.setting, gd.player];
  private readonly followers = [
    followSlider(this.slider_music, () => Setting.MUSIC),
    followSlider(this.slider_sounds, () => Setting.SOUNDS),
  ];
  /** Answers to earlier questions are too late. */
  private question = 0;

  protected override myCreated(): void {
    this.list_set.itemRenderer = ViewCard;
    this.list_set.onItemTap(({ item }) => {
      const { index } = item as View;
      sendSetting(Setting.VIEW_SCALE, { value: valueOf(index) });
    });
    this.mute.itemRenderer = SettingTick;
    this.showTerms();
    onTap(this.btnInfo, () => this.openInfo(true));
    onTap(this.btn_back, () => this.openInfo(false));
    for (const tabs of [this.categories, this.ranges]) tabs.onChoose(() => this.drawInfo());
    onTap(this.btn1, logOut);
    onTap(this.btn_kefu, callService);
  }

  override refr(): void {
    const { sollun, personal } = launchSettings();
    this.btn1.visible = this.btn_kefu.visible = !!sollun;
    this.btnInfo.visible = !!personal;
    this.openInfo(false);
  }

  protected override draw(): void {
    this.list_set.show(views);
    // Choices count from one, rows from zero.
    this.list_set.selectedIndex = chosenView() - 1;
    this.mute.show([{ id: Setting.MUTE, str: '静音' }]);
    for (const follow of this.followers) follow();
    const isMute = !!setting(Setting.MUTE).state;
    this.grp_volumes.alpha = isMute ? 0.4 : 1;
  }

  private showTerms(): void {
    const texts = (launchSettings().terms ?? {}) as Partial<Record<string, string>>;
    for (const { name, title, ...more } of terms) {
      const text = texts[name];
      if (!text) continue;
      const link = this.links.addChild(new Button('LinkButton'));
      link.label = title;
      // Only the privacy text has canWithdraw, and the last argument tells window 708 whether it
      // is there.
      onTap(link, () => uim.showOrHide(TERMS, new UIData(0, text, title, 'canWithdraw' in more)));
    }
    this.grp_terms.visible = this.links.children.length > 0;
  }

  private openInfo(open: boolean): void {
    this.gp_info.visible = open;
    this.gp_normal.visible = !open;
    this.categories.show(categories.map(({ name }, key) => ({ key, name })));
    this.ranges.show(ranges.map(({ name }, key) => ({ key, name })));
    if (open) this.drawInfo();
  }

  private drawInfo(): void {
    // The tabs' keys are places in these arrays; the first entry serves while no tab is chosen.
    const category = categories[this.categories.chosen ?? 0] ?? categories[0];
    const range = ranges[this.ranges.chosen ?? 0] ?? ranges[0];
    this.txt_what.text = category.what;
    this.txt_purpose.text = category.purpose;
    const write = (count: number) =>
      void (this.txt_count.text = `${category.used}${range.name}使用${count}次`);
    // Zero stands until the count arrives, and stays when askUsage yields undefined.
    write(0);
    // If question 1 is answered after question 2 was asked, 1 no longer equals the field and its
    // count is dropped.
    const question = ++this.question;
    void askUsage(range.days, category.type).then((count) => {
      if (count !== undefined && question === this.question && !this.disposed) write(count);
    });
  }
}

function logOut(): void {
  if (isMiniGame()) return reloadGame('刷新游戏');
  const { isMobile, isAdroid } = launchSettings();
  // Outside a mini game nothing happens unless isMobile is 1, be it a number or a string.
  if (Number(isMobile) !== 1) return;
  if (isAdroid) {
    console.log('------------返回  刷新游戏------------------');
    // The connection closes before the shell is told, and the reload comes last because it ends
    // the running script.
    NetManager.Instance.disconnect();
    appShell.send('ReqLogOff');
  }
  reloadPage();
}

function callService(): void {
  const { platform } = globalThis as { platform?: { wxKefu?(): void } };
  if (isMiniGame()) platform?.wxKefu?.();
  else appShell.send('ReqOpenKeFu');
}
