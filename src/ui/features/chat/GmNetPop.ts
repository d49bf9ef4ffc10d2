/*
 * Lets a tester put together a raw message by number and typed fields. Taps on the type buttons
 * build the field text, rawMessage turns it into bytes, and the same body is then sent as often as
 * the count says.
 */
import { NetManager } from '#net/NetManager';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { fieldTypes, rawMessage } from './rawMessage';

const JOINTS = ['|', '_'];
const MOST = 100;

class TypeButton extends skinned(ItemRenderer<string>, 'GmCommandSkin') {
  protected override dataChanged(): void {
    this.txt_name.text = this.data;
  }
}

/** Sends any message with any fields, as often as asked for. */
export class GmNetPop extends skinned(PopUpBase, 'GmNetPopSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = TypeButton;
    this.list.show([...fieldTypes, ...JOINTS]);
    this.list.onItemTap(({ item }) => this.append(item as string));
    this.addAutoEventListener(() => this.send(), this.btn_send);
  }

  private append(type: string): void {
    const { text } = this.txt_fields;
    const isJoint = JOINTS.includes(type);
    // A joint is added bare, while a type opens a new field: "int" on empty text gives "int#", and
    // "byte" after "int#5" gives "int#5|byte#".
    this.txt_fields.text = isJoint ? text + type : `${text}${text ? '|' : ''}${type}#`;
  }

  private send(): void {
    const body = rawMessage(this.txt_fields.text);
    const id = Number(this.txt_id.text);
    // A body that is text is the complaint of rawMessage, so nothing is sent.
    if (typeof body === 'string') return ncm.err(body);
    if (!Number.isInteger(id) || id <= 0) return ncm.err('消息号不对');
    // An empty, zero or unreadable count becomes 1, and 500 becomes 100.
    const count = Math.min(MOST, Number(this.txt_count.text) || 1);
    for (let i = 0; i < count; i++) NetManager.Instance.sendMessage(id, body);
  }
}
