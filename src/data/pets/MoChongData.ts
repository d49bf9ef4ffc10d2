import { ItemColumn } from '#config/rows/item';
import { Lang } from '#logic/Lang';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { addAttributes, type Attributes, atRate, parseAttributes } from '#logic/text/attributes';
import { careerPart } from '#logic/text/career';
import { itemCounts } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { MochongModel } from '#net/models/MochongModel';
import { cm, gd } from '#registry';
import { LevelData } from '../shapes/LevelData';
import { mochongPower } from './mochongPower';

type State = Reply<typeof MochongModel, 1>;
type Row = NonNullable<(typeof cm.mochong)[number][number]>;

/** The server's state with what follows from it. */
interface DemonPets extends State {
  /** Levels by type. */
  mochong: Record<number, number>;
  /** Skills by type. */
  skillItem: Record<number, number[]>;
  /** The level of devouring. */
  tunshiLv: number;
}

const ATTACK = [5, 93, 95];
const POWER = 462;
/** The type of pets that their window raises, on its first page. */
const RAISED = 1;
const RAISING_PAGE = 0;

/** Demon pets: levels by type, devouring, and the items that add attributes to them. */
export class MoChongData extends LevelData<Row> {
  data?: DemonPets;

  protected keys = () => [RAISED];

  override sendLoginReq(): void {
    MochongModel.ins().send2();
  }

  updateCMDResMoChongInfoMessage(state: State): void {
    const isFirst = !this.data;
    const pets = present(state.moChongBeanList);
    const levelOf = (type: number, id: number) =>
      inOrder(cm.mochong[type]).find((row) => row.id === id)?.level ?? 0;
    this.data = {
      ...state,
      mochong: Object.fromEntries(pets.map(({ type, cfgId }) => [type, levelOf(type, cfgId)])),
      skillItem: Object.fromEntries(pets.map(({ type, spSkillList }) => [type, spSkillList])),
      tunshiLv: cm.mochongtunshi[state.tunShiCfgId]?.level ?? 0,
    };
    this.sendNotif(767);
    if (isFirst) gd.wearOffers.checkBagEquipWear();
  }

  levelOf(type: number): number {
    return this.data?.mochong[type] ?? 0;
  }

  rowOf(type: number): Row | undefined {
    return cm.mochong[type]?.[this.levelOf(type)];
  }

  /** The first two items of the price decide; the server asks for the others. */
  hint(type: number): boolean {
    const row = this.rowOf(type);
    const rows = cm.mochong[type];
    const next = row ? inOrder(rows).find(({ id }) => id === row.next) : rows?.[1];
    return (
      !!next?.needItem &&
      itemCounts(next.needItem)
        .slice(0, 2)
        .every(({ itemId, count }) => gd.bag.getCount(itemId, true) >= count)
    );
  }

  checkHint(type: number): boolean {
    return this.hint(type);
  }

  checkAllHint(): boolean {
    return this.anyHint();
  }

  /** The page on which pets are raised, when one can be; -1 otherwise. */
  getAllHintIndex(): number {
    return this.anyHint() ? RAISING_PAGE : -1;
  }

  /** What a pet adds to the player's attack. */
  getMoChongAtk(type: number): number {
    if (this.levelOf(type) < 1) return 0;
    const { attribute, career } = gd.player;
    return atRate(attribute[ATTACK[career - 1] ?? 0] ?? 0, attribute[POWER] ?? 0);
  }

  getAllMoChongAttr(): number {
    return mochongPower(this);
  }

  /** The attributes of the items that the pets have taken. */
  getMochongItemAttr(): Attributes {
    const taken = present(this.data?.moChongItemAttrBean);
    return addAttributes(...taken.map(({ key, value }) => times(petAttributes(key), value)));
  }

  getMochongItemTips(): string {
    const counted = numbers(cm.global[46032]?.value).map((itemId) => {
      const count = present(this.data?.moChongItemAttrBean).find(({ key }) => key === itemId)?.value ?? 0;
      return { itemId, count };
    });
    const life = counted.map(({ itemId, count }) => {
      return (parseAttributes(careerPart(cm.item[itemId]?.[ItemColumn.attributes])).get(50) ?? 0) * count;
    });
    const attributes = addAttributes(
      ...counted.map(({ itemId, count }) => times(petAttributes(itemId), count)),
    );
    const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
    return Lang.getId(3308, sum(life), ...attributes.values(), sum(counted.map(({ count }) => count)));
  }
}

const petAttributes = (itemId: number) => parseAttributes(cm.item[itemId]?.[ItemColumn.petAttributes]);

const times = (attributes: Attributes, count: number): Attributes =>
  new Map([...attributes].map(([id, value]) => [id, value * count]));
