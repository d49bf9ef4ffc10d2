import type { Control } from './Control';
import { ARPGEntityControl } from './ARPGEntityControl';
import { ARPGFightControl } from './ARPGFightControl';
import { ARPGInstanceControl } from './ARPGInstanceControl';
import { BiQiControl } from './BiQiControl';
import { ChongwuControl } from './ChongwuControl';
import { ChongwuEquipControl } from './ChongwuEquipControl';
import { CuiTiControl } from './CuiTiControl';
import { EquipControl } from './EquipControl';
import { FourInheritControl } from './FourInheritControl';
import { FuXiControl } from './FuXiControl';
import { JiangHunControl } from './JiangHunControl';
import { LianTiControl } from './LianTiControl';
import { LianYaoHuControl } from './LianYaoHuControl';
import { LinggenShenghuaControl } from './LinggenShenghuaControl';
import { LinggentianmingControl } from './LinggentianmingControl';
import { LongHunControl } from './LongHunControl';
import { LongZhuangControl } from './LongZhuangControl';
import { MagicWeaponControl } from './MagicWeaponControl';
import { MingWenControl } from './MingWenControl';
import { MoChongControl } from './MoChongControl';
import { SectskillControl } from './SectskillControl';
import { ShengQiControl } from './ShengQiControl';
import { ShenMoControl } from './ShenMoControl';
import { ShenWeiControl } from './ShenWeiControl';
import { ShenZhuangCollectControl } from './ShenZhuangCollectControl';
import { ShiZhuangDuiPaiUpControl } from './ShiZhuangDuiPaiUpControl';
import { ShouJueControl } from './ShouJueControl';
import { SkillJinJieControl } from './SkillJinJieControl';
import { SlaveControl } from './SlaveControl';
import { StrangeFireControl } from './StrangeFireControl';
import { TuLuControl } from './TuLuControl';
import { XinFa2Control } from './XinFa2Control';
import { XinfaControl } from './XinfaControl';
import { XiuLuoXunZhangControl } from './XiuLuoXunZhangControl';
import { YuPeiControl } from './YuPeiControl';
import { ZhenfaControl } from './ZhenfaControl';
import { ZhenfaControl2 } from './ZhenfaControl2';
import { ZhuangBeiShenZhuControl } from './ZhuangBeiShenZhuControl';
import { ZhuanShengControl } from './ZhuanShengControl';
import { ZhuLingControl } from './ZhuLingControl';
import { ZuoQiControl } from './ZuoQiControl';

/** The message controls, made and subscribed once at start-up. One line a control. */
export const controlTable = [
  CuiTiControl,
  EquipControl,
  FuXiControl,
  MagicWeaponControl,
  MingWenControl,
  ChongwuControl,
  ChongwuEquipControl,
  MoChongControl,
  LianYaoHuControl,
  JiangHunControl,
  FourInheritControl,
  SectskillControl,
  LinggentianmingControl,
  LinggenShenghuaControl,
  LongHunControl,
  LongZhuangControl,
  ZhuanShengControl,
  ShengQiControl,
  ZhenfaControl,
  ZhenfaControl2,
  ZuoQiControl,
  ShouJueControl,
  XinfaControl,
  XinFa2Control,
  ShenZhuangCollectControl,
  ShiZhuangDuiPaiUpControl,
  ShenWeiControl,
  ShenMoControl,
  ZhuangBeiShenZhuControl,
  SkillJinJieControl,
  XiuLuoXunZhangControl,
  YuPeiControl,
  ZhuLingControl,
  TuLuControl,
  LianTiControl,
  StrangeFireControl,
  ARPGEntityControl,
  ARPGInstanceControl,
  ARPGFightControl,
  BiQiControl,
  SlaveControl,
] satisfies (new () => Control)[];
