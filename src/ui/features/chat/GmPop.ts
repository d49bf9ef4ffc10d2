import { Channel } from '#logic/chat/channels';
import { ChatModel } from '#net/models/ChatModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const MOST_REMEMBERED = 20;
const [MESSAGES, PLACES] = [3401, 903];

/** What the buttons send; a text before "$" is the caption of one with other words. */
const Cmds = [
  '清空背包',
  '时间',
  '查看开服天数',
  '查看合服时间',
  'reloadAll',
  '生产1亿金币$生产 1 100000000',
  '生产100W元宝$生产 2 1000000',
  '升100级',
  '转生10级',
  '测试副本',
  'kill',
  '跳过主线',
  '测试寻路102',
  '查看遗失资源',
  '开关打印cmd消息',
  '生产1亿传奇币$生产 20 100000000',
  '回到主城$进入地图 10010',
  '协议',
  '攻速',
  '攻速1',
  '特效位置调整',
  '隐藏所有UI',
  '显示所有UI',
].map((line) => {
  const [caption = '', command = caption] = line.split('$');
  return { caption, command };
});
type Command = (typeof Cmds)[number];

/** Commands that the client obeys itself. */
const own: Readonly<Record<string, () => void>> = {
  协议: () => void uim.show(MESSAGES),
  隐藏所有UI: () => showScreen(false),
  显示所有UI: () => showScreen(true),
};

/** All but the windows in the middle, or nobody could bring it back. */
function showScreen(shown: boolean): void {
  const { hudLayer, chatLayer, noticeLayer } = uim.layers;
  for (const layer of [hudLayer, chatLayer, noticeLayer]) layer.visible = shown;
}

class CommandButton extends skinned(ItemRenderer<Command>, 'GmCommandSkin') {
  protected override dataChanged(): void {
    this.txt_name.text = this.data?.caption;
  }
}

const history: string[] = [];

/** The console of those who test the game: its lines go to the server, which decides who may say them. */
export class GmPop extends skinned(PopUpBase, 'GmPopSkin') {
  private line = history.length;
  private told = '';

  protected override myCreated(): void {
    this.list.itemRenderer = CommandButton;
    this.list.show(Cmds);
    this.list.onItemTap(({ item }) => this.run((item as Command).command));
    this.txt_input.onEnter(() => this.submit());
    this.addAutoEventListener(() => this.submit(), this.btn_send);
    this.addAutoEventListener(() => void uim.show(PLACES), this.btn_places);
    const keys = (event: Event): void => this.walk((event as KeyboardEvent).key);
    // A field keeps its keys to itself.
    addEventListener('keydown', keys, { capture: true });
    this.own(() => removeEventListener('keydown', keys, { capture: true }));
  }

  private walk(key: string): void {
    const step = key === 'ArrowUp' ? -1 : key === 'ArrowDown' ? 1 : 0;
    if (!step || !this.inView || history.length === 0) return;
    this.line = Math.max(0, Math.min(this.line + step, history.length - 1));
    this.txt_input.text = history[this.line] ?? '';
  }

  private submit(): void {
    const { text } = this.txt_input;
    if (!text.trim()) return ncm.err('请输入命令');
    history.push(text);
    history.splice(0, history.length - MOST_REMEMBERED);
    this.line = history.length;
    this.txt_input.text = '';
    for (const line of text.split('\n').filter((each) => each.trim()))
      this.tell(line.includes('@') ? line : `@生产 ${line}`);
  }

  private run(command: string): void {
    if (own[command]) own[command]();
    else this.tell(`@${command}`);
  }

  /** A line to oneself: the server knows its commands by their first letter. */
  private tell(line: string): void {
    this.told = `${this.told}${line}\n`.split('\n').slice(-40).join('\n');
    this.txt_told.text = this.told;
    this.scroller.scrollTo({ v: Infinity });
    ChatModel.ins().send3(gd.player.uid, Channel.PRIVATE, line, [], []);
  }
}
