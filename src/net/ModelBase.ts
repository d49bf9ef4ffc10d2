/*
 * Ties the declared replies of one message group to the network. Constructing a model registers it
 * for its reply ids; a body routed to it is decoded by the matching codec and, if it fits, passed
 * on through `sendNotif`. Requests go the other way, from `getO` through `send` to `NetManager`.
 */
import { ByteReader } from '#platform/ByteReader';
import { ByteWriter } from '#platform/ByteWriter';
import { Subject } from '#platform/Subject';
import { type Codec, FieldError } from './fields';
import type { ICMDHandler } from './MessageHandler';
import { NetManager } from './NetManager';

/** One message group: writes its requests, decodes its replies and tells its observers. */
export class ModelBase extends Subject implements ICMDHandler {
  protected input = new ByteReader(new Uint8Array());
  private readonly told = new Set<string>();

  constructor(
    readonly name: string,
    readonly group: number,
    private readonly replies: ReadonlyMap<number, Codec<unknown>>,
  ) {
    super();
    for (const n of replies.keys()) this.reg(group * 1000 + n);
  }

  reg(id: number): void {
    NetManager.Instance.registerHandler(id, this);
  }

  getO(): ByteWriter {
    return new ByteWriter();
  }

  send(id: number, body: ByteWriter, _extra?: unknown): void {
    NetManager.Instance.sendMessage(id, body.bytes);
  }

  /** A body that does not fit its declaration is told once and dropped; the frames behind it are unharmed. */
  dealBufferMessage(id: number, body: Uint8Array): void {
    // Undoes the numbering of the constructor: in group 10, reply 3 is registered as 10003 and
    // looked up as 3 again.
    const codec = this.replies.get(id - this.group * 1000);
    if (!codec) return;
    this.input = new ByteReader(body);
    let payload: unknown;
    try {
      payload = codec.read(this.input);
    } catch (error) {
      const field = error instanceof FieldError ? error.field : 'body';
      const reason = error instanceof FieldError ? error.reason : String(error);
      this.tellOnce(`${id} dropped: ${field}`, `at byte ${this.input.position}: ${reason}`);
      // Observers never get a half-read payload; bytes left over, by contrast, are only reported
      // and the payload still goes out.
      return;
    }
    if (this.input.bytesAvailable > 0)
      this.tellOnce(`${id}`, `${this.input.bytesAvailable} bytes left unread`);
    this.sendNotif(id, payload);
  }

  private tellOnce(what: string, detail: string): void {
    // The key holds neither position nor reason, so the same field failing differently later stays
    // silent.
    if (!this.told.has(what)) console.error(`message ${what}: ${detail}`);
    this.told.add(what);
  }
}
