import { ActivityLuckyRouletteControl } from './ActivityLuckyRouletteControl';
import { BiQiControl } from './BiQiControl';
import { ChongwuEquipControl } from './ChongwuEquipControl';
import { ChouQianControl } from './ChouQianControl';
import type { Control } from './Control';
import { DiyuzhiluControl } from './DiyuzhiluControl';
import { FourInheritControl } from './FourInheritControl';
import { FuXiControl } from './FuXiControl';
import { GuajiControl } from './GuajiControl';
import { HongbaoControl } from './HongbaoControl';
import { IceTreasureControl } from './IceTreasureControl';
import { InfiniteredpacketControl } from './InfiniteredpacketControl';
import { JiangHunControl } from './JiangHunControl';
import { JiuTianControl } from './JiuTianControl';
import { LianTiControl } from './LianTiControl';
import { LianYaoHuControl } from './LianYaoHuControl';
import { LinggenShenghuaControl } from './LinggenShenghuaControl';
import { LinggentianmingControl } from './LinggentianmingControl';
import { LingGenXiLianControl } from './LingGenXiLianControl';
import { LongHunControl } from './LongHunControl';
import { LongHunZhanLingControl } from './LongHunZhanLingControl';
import { LongZhuangControl } from './LongZhuangControl';
import { MagicWeaponControl } from './MagicWeaponControl';
import { MingWenControl } from './MingWenControl';
import { MoChongControl } from './MoChongControl';
import { NestControl } from './NestControl';
import { NewGuajiControl } from './NewGuajiControl';
import { PaimaiControl } from './PaimaiControl';
import { QuestionControl } from './QuestionControl';
import { SectskillControl } from './SectskillControl';
import { SheepControl } from './SheepControl';
import { ShenBingChengControl } from './ShenBingChengControl';
import { ShenBingControl } from './ShenBingControl';
import { ShengQiControl } from './ShengQiControl';
import { ShenMoControl } from './ShenMoControl';
import { ShenWeiControl } from './ShenWeiControl';
import { ShenZhuangCollectControl } from './ShenZhuangCollectControl';
import { ShiZhuangDuiPaiUpControl } from './ShiZhuangDuiPaiUpControl';
import { ShouJueControl } from './ShouJueControl';
import { SkillJinJieControl } from './SkillJinJieControl';
import { StrangeFireControl } from './StrangeFireControl';
import { TianMingControl } from './TianMingControl';
import { TianMoControl } from './TianMoControl';
import { TuLuControl } from './TuLuControl';
import { UnionBaoDiControl } from './UnionBaoDiControl';
import { WeiWangControl } from './WeiWangControl';
import { XinFa2Control } from './XinFa2Control';
import { XinfaControl } from './XinfaControl';
import { XiuLuoXunZhangControl } from './XiuLuoXunZhangControl';
import { XiuluozhanchangcjControl } from './XiuluozhanchangcjControl';
import { XunBaoControl } from './XunBaoControl';
import { YaoqianshuControl } from './YaoqianshuControl';
import { YongChuangTianGuanControl } from './YongChuangTianGuanControl';
import { ZhenfaControl } from './ZhenfaControl';
import { ZhenfaControl2 } from './ZhenfaControl2';
import { ZhuangBeiShenZhuControl } from './ZhuangBeiShenZhuControl';
import { ZhuLingControl } from './ZhuLingControl';

/**
 * The controls of features, which come with them: until then their messages wait (`net/backlog.ts`). What a control hears whose
 * groups others need from the start stands in `controlTable`. One line a control, by its name.
 */
export const laterControls = [
  ActivityLuckyRouletteControl,
  BiQiControl,
  ChongwuEquipControl,
  ChouQianControl,
  DiyuzhiluControl,
  FourInheritControl,
  FuXiControl,
  GuajiControl,
  HongbaoControl,
  IceTreasureControl,
  InfiniteredpacketControl,
  JiangHunControl,
  JiuTianControl,
  LianTiControl,
  LianYaoHuControl,
  LinggenShenghuaControl,
  LinggentianmingControl,
  LingGenXiLianControl,
  LongHunControl,
  LongHunZhanLingControl,
  LongZhuangControl,
  MagicWeaponControl,
  MingWenControl,
  MoChongControl,
  NestControl,
  NewGuajiControl,
  PaimaiControl,
  QuestionControl,
  SectskillControl,
  SheepControl,
  ShenBingChengControl,
  ShenBingControl,
  ShengQiControl,
  ShenMoControl,
  ShenWeiControl,
  ShenZhuangCollectControl,
  ShiZhuangDuiPaiUpControl,
  ShouJueControl,
  SkillJinJieControl,
  StrangeFireControl,
  TianMingControl,
  TianMoControl,
  TuLuControl,
  UnionBaoDiControl,
  WeiWangControl,
  XinFa2Control,
  XinfaControl,
  XiuLuoXunZhangControl,
  XiuluozhanchangcjControl,
  XunBaoControl,
  YaoqianshuControl,
  YongChuangTianGuanControl,
  ZhenfaControl,
  ZhenfaControl2,
  ZhuangBeiShenZhuControl,
  ZhuLingControl,
] satisfies (new () => Control)[];
