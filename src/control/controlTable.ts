import { ActivityControl } from './ActivityControl';
import { ARPGEntityControl } from './ARPGEntityControl';
import { ARPGFightControl } from './ARPGFightControl';
import { ARPGInstanceControl } from './ARPGInstanceControl';
import { AutoPatrolControl } from './AutoPatrolControl';
import { BagControl } from './BagControl';
import { BossControl } from './BossControl';
import { CangBaoTuControl } from './CangBaoTuControl';
import { ChatControl } from './ChatControl';
import { ChongwuControl } from './ChongwuControl';
import type { Control } from './Control';
import { CountControl } from './CountControl';
import { CrossunionoccupyControl } from './CrossunionoccupyControl';
import { CuiTiControl } from './CuiTiControl';
import { CureControl } from './CureControl';
import { EmailControl } from './EmailControl';
import { EquipControl } from './EquipControl';
import { FameControl } from './FameControl';
import { FcmControl } from './FcmControl';
import { ForgeControl } from './ForgeControl';
import { FreeVipControl } from './FreeVipControl';
import { FriendControl } from './FriendControl';
import { FuliControl } from './FuliControl';
import { GoalVipControl } from './GoalVipControl';
import { GroupControl } from './GroupControl';
import { HolyLandControl } from './HolyLandControl';
import { HongHuangControl } from './HongHuangControl';
import { HuangBangLingControl } from './HuangBangLingControl';
import { InsureControl } from './InsureControl';
import { KuafuControl } from './KuafuControl';
import { KuafuSbkControl } from './KuafuSbkControl';
import { LiLianControl } from './LiLianControl';
import { LoginControl } from './LoginControl';
import { OperControl } from './OperControl';
import { PrivilegeControl } from './PrivilegeControl';
import { PromptControl } from './PromptControl';
import { PvpBattleControl } from './PvpBattleControl';
import { QiYuTaskControl } from './QiYuTaskControl';
import { RankControl } from './RankControl';
import { RechargeControl } from './RechargeControl';
import { RoleControl } from './RoleControl';
import { ShenWuControl } from './ShenWuControl';
import { ShiShenControl } from './ShiShenControl';
import { SkillControl } from './SkillControl';
import { SlaveControl } from './SlaveControl';
import { StoreControl } from './StoreControl';
import { TaskControl } from './TaskControl';
import { TimeGiftControl } from './TimeGiftControl';
import { TongTianRoadControl } from './TongTianRoadControl';
import { TradeControl } from './TradeControl';
import { UnionControl } from './UnionControl';
import { XiongShouControl } from './XiongShouControl';
import { XuanShangControl } from './XuanShangControl';
import { YaBiaoControl } from './YaBiaoControl';
import { YuPeiControl } from './YuPeiControl';
import { ZhenYingControl } from './ZhenYingControl';
import { ZhuanShengControl } from './ZhuanShengControl';
import { ZhuxianControl } from './ZhuxianControl';
import { ZuoQiControl } from './ZuoQiControl';

/** The message controls, made and subscribed once at start-up. One line a control, by its name. Others stand in `laterControls`. */
export const controlTable = [
  ActivityControl,
  ARPGEntityControl,
  ARPGFightControl,
  ARPGInstanceControl,
  AutoPatrolControl,
  BagControl,
  BossControl,
  CangBaoTuControl,
  ChatControl,
  ChongwuControl,
  CountControl,
  CrossunionoccupyControl,
  CuiTiControl,
  CureControl,
  EmailControl,
  EquipControl,
  FameControl,
  FcmControl,
  ForgeControl,
  FreeVipControl,
  FriendControl,
  FuliControl,
  GoalVipControl,
  GroupControl,
  HolyLandControl,
  HongHuangControl,
  HuangBangLingControl,
  InsureControl,
  KuafuControl,
  KuafuSbkControl,
  LiLianControl,
  LoginControl,
  OperControl,
  PrivilegeControl,
  PromptControl,
  PvpBattleControl,
  QiYuTaskControl,
  RankControl,
  RechargeControl,
  RoleControl,
  ShenWuControl,
  ShiShenControl,
  SkillControl,
  SlaveControl,
  StoreControl,
  TaskControl,
  TimeGiftControl,
  TongTianRoadControl,
  TradeControl,
  UnionControl,
  XiongShouControl,
  XuanShangControl,
  YaBiaoControl,
  YuPeiControl,
  ZhenYingControl,
  ZhuanShengControl,
  ZhuxianControl,
  ZuoQiControl,
] satisfies (new () => Control)[];
