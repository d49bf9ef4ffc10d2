import { ItemColumn } from '#config/rows/item';
import { nameOf } from '#logic/items';
import { present } from '#logic/lists';
import { entries, numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { AuctionKind, AuctionList, BourseModel } from '#net/models/BourseModel';
import { cm, ncm } from '#registry';
import { DataBase } from '../DataBase';

type Auction<N extends keyof (typeof BourseModel)['replies']> = Reply<typeof BourseModel, N>;
type Product = Auction<15>;

const OWN = 2;
const GONE = 1;
/** How products come to the auction of the world. */
const WORLD_AUCTION = 6;
/** Kinds of auctions in which a player may offer something. */
const OPEN_TO_PLAYERS = [1, 2];

/** The auction house: the list that is shown, the own offers, and what the pages remember. */
export class PaimaiData extends DataBase {
  readonly BUY_TYPE_1 = 1;
  readonly BUY_TYPE_2 = 2;

  /** None before the first list has come. */
  paimaiListData?: Product[];
  worldPaiMaiData: Product[] = [];
  myPutonListData: { type: number; info: Product }[] = [];
  dealRecordList: Product[] = [];
  myDealRecordIdList: Auction<8>['myDealRecordIdList'] = [];
  blackMarket?: Auction<28>;
  /** Money that came back after a higher bid. */
  costBackData?: Auction<19>;
  /** The guild's auction has something new. */
  paimaiUnionHit = false;
  isOpenWorldPaiMai = false;

  // What is chosen on the pages: list, category and its part, filters, heights of rows.
  selectTab = -1;
  selectTab1 = 0;
  isWorldPaimai = false;
  btn1 = 45;
  curRank?: number;

  /** Listings whose end has been told. */
  private readonly ended = new Set<string>();

  /** An own listing has run out of time: asks once what became of it. */
  lotEnded({ productId }: Product): void {
    const key = productId.toString();
    if (this.ended.has(key)) return;
    this.ended.add(key);
    BourseModel.ins().send1(AuctionList.OWN, 0, 0);
  }

  setPaimaiList({ type, productList }: Auction<2>): void {
    const products = present(productList);
    if (type === AuctionList.OWN) this.myPutonListData = products.map(ownOffer);
    else this.setProducts(products);
    this.sendNotif(37);
  }

  /** Whether a new product is one of the shown list. Only a whole list can tell. */
  private belongsHere({ joinType }: Product): boolean {
    if (this.selectTab1 !== 0) return false;
    const isGuilds = this.selectTab === AuctionList.GUILD;
    const isOpenToAll = [-1, AuctionList.WORLD, AuctionList.PRECIOUS].includes(this.selectTab);
    return isGuilds ? joinType === WORLD_AUCTION : isOpenToAll && joinType !== AuctionKind.GUILD;
  }

  /** One product has come, has changed or is gone. */
  updateSingleData({ type, productInfo }: Auction<3>): void {
    if (!productInfo) return;
    const isSame = ({ productId }: Product) => productId.equals(productInfo.productId);
    const changed = (products: Product[]) =>
      type === GONE
        ? products.filter((product) => !isSame(product))
        : products.map((product) => (isSame(product) ? productInfo : product));
    const own = this.myPutonListData.map(({ info }) => info);
    const isOwn = own.some(isSame);
    if (isOwn) this.myPutonListData = changed(own).map(ownOffer);
    const { paimaiListData: shown } = this;
    const isNew = type !== GONE && !shown?.some(isSame) && this.belongsHere(productInfo);
    if (shown) this.setProducts(isNew ? [...shown, productInfo] : changed(shown));
    if (isOwn || this.paimaiListData) this.sendNotif(37);
  }

  private setProducts(products: Product[]): void {
    this.paimaiListData = products;
    this.worldPaiMaiData = products.filter(({ joinType }) => joinType === WORLD_AUCTION);
    this.sendNotif(39);
  }

  /** The player has offered something. */
  updatePutonProductInfo(product: Auction<15>): void {
    const others = this.myPutonListData.filter(({ info }) => !info.productId.equals(product.productId));
    this.myPutonListData = [...others, ownOffer(product)];
    this.sendNotif(38);
  }

  setPaimaiRecordList({ dealRecordList, myDealRecordIdList }: Auction<8>): void {
    this.dealRecordList = present(dealRecordList);
    this.myDealRecordIdList = myDealRecordIdList;
    this.sendNotif(37);
  }

  getRecordListByTab(): Product[] {
    return [...this.dealRecordList];
  }

  /** A page of the black market. */
  setBlackMarket(page: Auction<28>): void {
    this.blackMarket = page;
    this.sendNotif(37);
  }

  /** Somebody has bid more. */
  CostBackTip(money: Auction<19>): void {
    this.costBackData = money;
    ncm.err(`竞拍出价被超越，返还${nameOf(money.itemId)}*${money.count}`);
  }

  getOpenWorldPaiMai(isOpen: boolean): void {
    this.isOpenWorldPaiMai = isOpen;
    if (isOpen) BourseModel.ins().send1(AuctionList.WORLD, 0, 0);
    else this.sendNotif(39);
  }

  /** Players can offer such an item. */
  checkCanToPai(itemId: number): boolean {
    return auctionsOf(itemId).some(([joinType = 0]) => OPEN_TO_PLAYERS.includes(joinType));
  }

  /**
   * The rules for an item in a kind of auction, by place: 1 seconds of preview, 2 first price, 3 least raise, 4 price to buy
   * it outright, 5 minutes, 6 seconds of protection, 7 currency, 8 whether bids rise in steps.
   */
  getItemPaimaiparam(itemId: number, joinType?: number): number[] | undefined {
    return auctionsOf(itemId).find(([kind]) => joinType === undefined || kind === joinType);
  }
}

const ownOffer = (info: Product) => ({ type: OWN, info });

const auctionsOf = (itemId: number): number[][] =>
  entries(cm.item[itemId]?.[ItemColumn.auction]).map((entry) => numbers(entry));
