/*
 * Game code can open windows, show lines and raise alerts here without a screen, and a test reads
 * afterwards what came of it. The constructor first installs doubles of the managers in the
 * registry, then puts fresh data objects into `gd`. The doubles draw and close nothing: they write
 * calls to lists, in their order.
 */
import { AnglerData } from '#data/angler/AnglerData';
import { BagData } from '#data/bag/BagData';
import { PlayerData } from '#data/player/PlayerData';
import type { AnswerCallback, NoticeLine } from '#registry';
import { gd, type Installed, install } from '#registry';
import { TestGameData } from './gameData';

/** A hero in the world with his real bag, player data and red dots. What he is shown is kept. */
export class TestHero extends TestGameData {
  /** Windows opened: their ids and data. */
  readonly windows: [id: number, data: unknown][] = [];
  /**
   * `id` is the text itself when the alert came by `showAlert`. The callback runs only when a test
   * calls `answer` with a button's number, such as 1 for AGREE.
   */
  readonly alerts: { id: number | string; args: unknown; answer(answer: number): void }[] = [];
  readonly lines: string[] = [];

  constructor(tables: object = {}, data: Record<string, object> = {}) {
    super(tables, data);
    const alert = (id: number | string, callback: AnswerCallback | null | undefined, args?: unknown) => {
      this.alerts.push({ id, args, answer: (answer) => callback?.run(answer) });
      return { endAt() {} };
    };
    const show = (line: string | NoticeLine | readonly (string | NoticeLine)[]) => {
      for (const each of [line].flat() as (string | NoticeLine)[]) {
        const text = typeof each === 'string' ? each : each.txt;
        // What stands in angle brackets is cut out, so tests compare plain words.
        this.lines.push(text.replaceAll(/<[^>]+>/g, ''));
      }
    };
    const err = (text: string) => void this.notices.push(text);
    // Serves `showOrHide` too: a second call notes another opening and closes nothing.
    const open = (id: number, given?: { data: unknown } | null) => void this.windows.push([id, given?.data]);
    install({
      emIns: {
        firstPlayer: null,
        changeAI() {},
        getEntity: () => undefined,
        getAllPlayer: () => ({}),
        getAllNpc: () => ({}),
        getAllDrop: () => ({}),
      },
      uim: {
        show: open,
        showOrHide: open,
        has: () => true,
        getUI: () => null,
        hide() {},
        leave() {},
        layers: { popLayer: { children: [] }, alertLayer: { children: [] } },
      },
      ncm: { err, errAtPointer: err, showDeed: err, show, showImage() {}, hideImage() {} },
      AlertDialog: {
        AGREE: 1,
        AGREE_SELECT: 2,
        CANCEL: 3,
        CANCEL_SELECT: 4,
        CLOSE: 5,
        CLOSE_SELECT: 6,
        showAlert: (text: string, _title: string, _buttons: unknown, callback?: AnswerCallback | null) =>
          alert(text, callback),
        showAlertById: (id: number, callback?: AnswerCallback | null, args?: unknown) =>
          alert(id, callback, args),
      },
    } as unknown as Partial<Installed>);
    Object.assign(gd, { player: new PlayerData(), bag: new BagData(), angler: new AnglerData(), ...data });
    // Comes after `data` is merged, so a player handed in gets these three values too, whatever it
    // had.
    Object.assign(gd.player, { level: 50, career: 1, sex: 1 });
    gd.serv.enterComp = true;
  }
}
