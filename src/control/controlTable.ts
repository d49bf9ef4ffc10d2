import type { Control } from './Control';
import { ActivityControl } from './ActivityControl';
import { ActivityLuckyRouletteControl } from './ActivityLuckyRouletteControl';
import { ARPGEntityControl } from './ARPGEntityControl';
import { ARPGFightControl } from './ARPGFightControl';
import { ARPGInstanceControl } from './ARPGInstanceControl';
import { AutoPatrolControl } from './AutoPatrolControl';
import { BagControl } from './BagControl';
import { BiQiControl } from './BiQiControl';
import { BossControl } from './BossControl';
import { CangBaoTuControl } from './CangBaoTuControl';
import { ChatControl } from './ChatControl';
import { ChongwuControl } from './ChongwuControl';
import { ChongwuEquipControl } from './ChongwuEquipControl';
import { ChouQianControl } from './ChouQianControl';
import { CountControl } from './CountControl';
import { CrossunionoccupyControl } from './CrossunionoccupyControl';
import { CuiTiControl } from './CuiTiControl';
import { CureControl } from './CureControl';
import { DiyuzhiluControl } from './DiyuzhiluControl';
import { EmailControl } from './EmailControl';
import { EquipControl } from './EquipControl';
import { FameControl } from './FameControl';
import { FcmControl } from './FcmControl';
import { ForgeControl } from './ForgeControl';
import { FourInheritControl } from './FourInheritControl';
import { FreeVipControl } from './FreeVipControl';
import { FriendControl } from './FriendControl';
import { FuliControl } from './FuliControl';
import { FuXiControl } from './FuXiControl';
import { GoalVipControl } from './GoalVipControl';
import { GroupControl } from './GroupControl';
import { GuajiControl } from './GuajiControl';
import { HolyLandControl } from './HolyLandControl';
import { HongbaoControl } from './HongbaoControl';
import { HongHuangControl } from './HongHuangControl';
import { HuangBangLingControl } from './HuangBangLingControl';
import { IceTreasureControl } from './IceTreasureControl';
import { InfiniteredpacketControl } from './InfiniteredpacketControl';
import { InsureControl } from './InsureControl';
import { JiangHunControl } from './JiangHunControl';
import { JiuTianControl } from './JiuTianControl';
import { KuafuControl } from './KuafuControl';
import { KuafuSbkControl } from './KuafuSbkControl';
import { LianTiControl } from './LianTiControl';
import { LianYaoHuControl } from './LianYaoHuControl';
import { LiLianControl } from './LiLianControl';
import { LinggenShenghuaControl } from './LinggenShenghuaControl';
import { LinggentianmingControl } from './LinggentianmingControl';
import { LingGenXiLianControl } from './LingGenXiLianControl';
import { LoginControl } from './LoginControl';
import { LongHunControl } from './LongHunControl';
import { LongHunZhanLingControl } from './LongHunZhanLingControl';
import { LongZhuangControl } from './LongZhuangControl';
import { MagicWeaponControl } from './MagicWeaponControl';
import { MingWenControl } from './MingWenControl';
import { MoChongControl } from './MoChongControl';
import { NestControl } from './NestControl';
import { NewGuajiControl } from './NewGuajiControl';
import { OperControl } from './OperControl';
import { PaimaiControl } from './PaimaiControl';
import { PrivilegeControl } from './PrivilegeControl';
import { PromptControl } from './PromptControl';
import { PvpBattleControl } from './PvpBattleControl';
import { QiYuTaskControl } from './QiYuTaskControl';
import { QuestionControl } from './QuestionControl';
import { RankControl } from './RankControl';
import { RechargeControl } from './RechargeControl';
import { RoleControl } from './RoleControl';
import { SectskillControl } from './SectskillControl';
import { SheepControl } from './SheepControl';
import { ShenBingChengControl } from './ShenBingChengControl';
import { ShenBingControl } from './ShenBingControl';
import { ShengQiControl } from './ShengQiControl';
import { ShenMoControl } from './ShenMoControl';
import { ShenWeiControl } from './ShenWeiControl';
import { ShenWuControl } from './ShenWuControl';
import { ShenZhuangCollectControl } from './ShenZhuangCollectControl';
import { ShiShenControl } from './ShiShenControl';
import { ShiZhuangDuiPaiUpControl } from './ShiZhuangDuiPaiUpControl';
import { ShouJueControl } from './ShouJueControl';
import { SkillControl } from './SkillControl';
import { SkillJinJieControl } from './SkillJinJieControl';
import { SlaveControl } from './SlaveControl';
import { StoreControl } from './StoreControl';
import { StrangeFireControl } from './StrangeFireControl';
import { TaskControl } from './TaskControl';
import { TianMingControl } from './TianMingControl';
import { TianMoControl } from './TianMoControl';
import { TimeGiftControl } from './TimeGiftControl';
import { TongTianRoadControl } from './TongTianRoadControl';
import { TradeControl } from './TradeControl';
import { TuLuControl } from './TuLuControl';
import { UnionBaoDiControl } from './UnionBaoDiControl';
import { UnionControl } from './UnionControl';
import { WeiWangControl } from './WeiWangControl';
import { XinFa2Control } from './XinFa2Control';
import { XinfaControl } from './XinfaControl';
import { XiongShouControl } from './XiongShouControl';
import { XiuLuoXunZhangControl } from './XiuLuoXunZhangControl';
import { XiuluozhanchangcjControl } from './XiuluozhanchangcjControl';
import { XuanShangControl } from './XuanShangControl';
import { XunBaoControl } from './XunBaoControl';
import { YaBiaoControl } from './YaBiaoControl';
import { YaoqianshuControl } from './YaoqianshuControl';
import { YongChuangTianGuanControl } from './YongChuangTianGuanControl';
import { YuPeiControl } from './YuPeiControl';
import { ZhenfaControl } from './ZhenfaControl';
import { ZhenfaControl2 } from './ZhenfaControl2';
import { ZhenYingControl } from './ZhenYingControl';
import { ZhuangBeiShenZhuControl } from './ZhuangBeiShenZhuControl';
import { ZhuanShengControl } from './ZhuanShengControl';
import { ZhuLingControl } from './ZhuLingControl';
import { ZhuxianControl } from './ZhuxianControl';
import { ZuoQiControl } from './ZuoQiControl';

/** The message controls, made and subscribed once at start-up. One line a control, by its name. */
export const controlTable = [
  ActivityControl,
  ActivityLuckyRouletteControl,
  ARPGEntityControl,
  ARPGFightControl,
  ARPGInstanceControl,
  AutoPatrolControl,
  BagControl,
  BiQiControl,
  BossControl,
  CangBaoTuControl,
  ChatControl,
  ChongwuControl,
  ChongwuEquipControl,
  ChouQianControl,
  CountControl,
  CrossunionoccupyControl,
  CuiTiControl,
  CureControl,
  DiyuzhiluControl,
  EmailControl,
  EquipControl,
  FameControl,
  FcmControl,
  ForgeControl,
  FourInheritControl,
  FreeVipControl,
  FriendControl,
  FuliControl,
  FuXiControl,
  GoalVipControl,
  GroupControl,
  GuajiControl,
  HolyLandControl,
  HongbaoControl,
  HongHuangControl,
  HuangBangLingControl,
  IceTreasureControl,
  InfiniteredpacketControl,
  InsureControl,
  JiangHunControl,
  JiuTianControl,
  KuafuControl,
  KuafuSbkControl,
  LianTiControl,
  LianYaoHuControl,
  LiLianControl,
  LinggenShenghuaControl,
  LinggentianmingControl,
  LingGenXiLianControl,
  LoginControl,
  LongHunControl,
  LongHunZhanLingControl,
  LongZhuangControl,
  MagicWeaponControl,
  MingWenControl,
  MoChongControl,
  NestControl,
  NewGuajiControl,
  OperControl,
  PaimaiControl,
  PrivilegeControl,
  PromptControl,
  PvpBattleControl,
  QiYuTaskControl,
  QuestionControl,
  RankControl,
  RechargeControl,
  RoleControl,
  SectskillControl,
  SheepControl,
  ShenBingChengControl,
  ShenBingControl,
  ShengQiControl,
  ShenMoControl,
  ShenWeiControl,
  ShenWuControl,
  ShenZhuangCollectControl,
  ShiShenControl,
  ShiZhuangDuiPaiUpControl,
  ShouJueControl,
  SkillControl,
  SkillJinJieControl,
  SlaveControl,
  StoreControl,
  StrangeFireControl,
  TaskControl,
  TianMingControl,
  TianMoControl,
  TimeGiftControl,
  TongTianRoadControl,
  TradeControl,
  TuLuControl,
  UnionBaoDiControl,
  UnionControl,
  WeiWangControl,
  XinFa2Control,
  XinfaControl,
  XiongShouControl,
  XiuLuoXunZhangControl,
  XiuluozhanchangcjControl,
  XuanShangControl,
  XunBaoControl,
  YaBiaoControl,
  YaoqianshuControl,
  YongChuangTianGuanControl,
  YuPeiControl,
  ZhenfaControl,
  ZhenfaControl2,
  ZhenYingControl,
  ZhuangBeiShenZhuControl,
  ZhuanShengControl,
  ZhuLingControl,
  ZhuxianControl,
  ZuoQiControl,
] satisfies (new () => Control)[];
