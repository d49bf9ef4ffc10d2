/*
 * Draws the star pages of the formation and the footprints from the `zhenfa` table. `gd.zhenfa`
 * holds the current row of a line; from it follow the lit stars, the price of the next step and
 * the look on stage. A step is sent to the server, and `grown` celebrates when it has led into a
 * new stage. The two subclasses choose the line and its slots, and the formation adds a privilege
 * button and a guide.
 */
import { ArtifactHelp } from '#config/rows/killVip';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { inOrder } from '#logic/rows';
import { TaskState } from '#logic/states';
import { SectionToChinese } from '#logic/text/texts';
import { numbers } from '#logic/text/joined';
import { MagiccircleModel } from '#net/models/MagiccircleModel';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, guim, uim } from '#registry';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { UIData } from '#ui/framework/UIData';
import { celebrate } from '#ui/units/common/celebrate';
import type { Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';
import { buffText } from './buffText';

/** The stars of a stage; one step more breaks through to the next. */
const STARS = 10;

/** A line of stars: each step lights one, and a full row breaks through to the next stage with its look. */
abstract class StarPage extends skinned(GrowthPage, 'StarPageSkin') {
  /** 1 the formation, 3 the footprints. */
  protected abstract readonly line: number;
  protected abstract readonly slots: readonly number[];
  /** The row of `global` whose condition shows the slots. */
  protected abstract readonly slotsOpen: number;
  protected override subjects = () => [gd.zhenfa, gd.bag, gd.player, gd.goalVipData, gd.task];
  /**
   * This has to stay a function: subclass fields are set after those of this class, so reading
   * `line` right here would give undefined.
   */
  protected override keys = () => [this.line];
  /**
   * Field initializers run once the base constructor is done, so that constructor must already
   * have made `grp_hero`.
   */
  private readonly hero = new UIPlayerAnimation(this.grp_hero);

  override refr(): void {
    this.worn.slots = this.slots;
    this.worn.visible = checkCondition(cm.global[this.slotsOpen]?.value);
    this.hero.init(gd.player, 2);
  }

  /**
   * Counts the rows of the same stage below the current level. If a stage spans levels 11 to 21,
   * level 11 lights 0 stars, level 14 lights 3 and level 21 all 10. Without a row the count is 0.
   */
  private get lit(): number {
    const row = gd.zhenfa.rowOf(this.line);
    return inOrder(cm.zhenfa[this.line]).filter(
      ({ showlevel, level }) => row && showlevel === row.showlevel && level < row.level,
    ).length;
  }

  protected override stepOf(line: number): Step | undefined {
    const row = gd.zhenfa.rowOf(line);
    if (!row || !gd.zhenfa.zhenFaData) return undefined;
    // `closed` is filled only while the row's condition fails. The caption changes at 10 lit
    // stars, when the next step breaks through instead of lighting another.
    return {
      now: row,
      next: cm.zhenfa[line]?.[row.level + 1],
      closed: checkCondition(row.condition) ? undefined : getDiscontentCondition(row.condition),
      note: buffText(line, row.showlevel),
      deal: {
        caption: this.lit < STARS ? '升星' : '突破',
        price: row.costitem,
        lack: '消耗材料不足',
        run: () => MagiccircleModel.ins().send2(line),
      },
    };
  }

  protected override drawKey(line: number): void {
    const row = gd.zhenfa.rowOf(line);
    const stage = row?.showlevel ?? 0;
    const look = this.lookOf(stage);
    this.txt_name.text = look?.name ?? '';
    this.txt_stage.text = `${SectionToChinese(stage)}阶`;
    this.grp_name.filters = stage > 0 ? [] : [FilterUtil.FILTER_GRAY()];
    this.txt_text.text = row?.text ?? '';
    this.stars.show(this.lit, STARS);
    // One light at most gets the model, the other gets 0: with `frontsfx` set, model 12 gives `[0,
    // 12]`, otherwise `[12, 0]`.
    const [behind, before] = look?.frontsfx ? [0, Number(look.model)] : [Number(look?.model ?? 0), 0];
    this.light_behind.model = behind;
    this.light_before.model = before;
    // The first number of `texiao` is the title id that `lookOf` uses; the next two are the
    // offset, 0 when absent.
    const [, dx = 0, dy = 0] = numbers(row?.texiao);
    this.grp_light.position.set(dx, dy);
    // Worked out from `light_behind` each time, not added to its own position, so repeated drawing
    // does not make it drift.
    this.light_before.position.set(this.light_behind.x + dx, this.light_behind.y + dy);
    this.light_behind.alpha = this.light_before.alpha = stage > 0 ? 1 : 0.35;
  }

  /** The look of a stage; before the first one its look shows what is to come. */
  private lookOf(stage: number) {
    // Takes the first row at or after the stage that has an effect, so it depends on the order
    // from `inOrder`. A stage without one borrows the look of a later stage.
    const row = inOrder(cm.zhenfa[this.line]).find(
      ({ showlevel, texiao }) => showlevel >= stage && texiao !== '',
    );
    return cm.title[numbers(row?.texiao)[0] ?? 0];
  }

  protected override grown(): void {
    // Right after a step, 0 lit stars means the first row of a new stage. This relies on
    // `gd.zhenfa` already holding the new level.
    if (this.lit === 0) celebrate(this.grp_scene, 'lianti/lianti_tupo');
  }
}

const GUIDE = 23;
const PRIVILEGES = 237;

export class FormationPage extends StarPage {
  protected readonly line = 1;
  protected readonly slots = [601, 602, 603, 604, 605, 606];
  protected readonly slotsOpen = 43022;
  private guided = false;

  protected override myCreated(): void {
    super.myCreated();
    // Bound once at creation; in `drawKey` each redraw would add another handler.
    onTap(this.btn_privilege, () => uim.show(PRIVILEGES, new UIData(null, 1, 7)));
  }

  /**
   * Once the VIP level reaches `FORMATION`, the privilege shows as active and its button
   * disappears.
   */
  protected override drawKey(line: number): void {
    super.drawKey(line);
    const isActive = gd.goalVipData.lv >= ArtifactHelp.FORMATION;
    this.grp_privilege.visible = true;
    this.grp_privilege.currentState = isActive ? 'active' : 'up';
    this.btn_privilege.visible = !isActive;
    this.guide();
  }

  /**
   * Runs on each draw, so `guided` limits the guide to one start per page. It also needs its own
   * table row and the main task named there, in the accepted state.
   */
  private guide(): void {
    const task = gd.task.currentMainTask;
    const isAsked = task?.id === cm.guideCfg[GUIDE]?.typeparam && task?.state === TaskState.Accepted;
    if (this.guided || !cm.guideCfg[GUIDE] || !isAsked) return;
    this.guided = true;
    guim?.active(GUIDE);
  }
}

/**
 * Differs from the formation in its values alone and uses the shared drawing unchanged.
 */
export class FootprintPage extends StarPage {
  protected readonly line = 3;
  protected readonly slots = [196, 197, 198, 199, 200, 201];
  protected readonly slotsOpen = 43235;
}
