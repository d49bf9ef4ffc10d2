import { DAY_MS, serverNow } from '#logic/time/server';
import { http } from '#platform/services/http';
import { launchSettings, Vars } from '#platform/Vars';
import { gd } from '#registry';

/** How long a range looks back. */
export const ranges = [
  { name: '最近1天', days: 1 },
  { name: '最近7天', days: 7 },
  { name: '最近1个月', days: 30 },
  { name: '最近3个月', days: 90 },
  { name: '最近1年', days: 365 },
] as const;

/** What the operator knows of a player, what for, and how the service counts it. */
export const categories = [
  {
    name: '账号信息',
    type: 1,
    what: '渠道账号的用户账号uid、token',
    purpose: '用户账号登录',
    used: '第三方账号',
  },
  {
    name: '设备信息',
    type: 1,
    what: '设备名称、IP地址',
    purpose: '保障网络安全，账号安全',
    used: '设备名称、IP地址',
  },
  {
    name: '游戏日志',
    type: 1,
    what: '登录日志、物品日志、游戏信息、聊天记录',
    purpose: '游戏运营统计分析、客服投诉处理及其他游戏安全分析',
    used: '游戏日志',
  },
  {
    name: '充值信息',
    type: 3,
    what: '角色名、角色id、区服名、区服id',
    purpose: '完成用户充值，维护玩家的权益，用户退款',
    used: '充值信息',
  },
  {
    name: '聊天信息',
    type: 2,
    what: '文字、表情、坐标',
    purpose: '过滤色情、暴力、政治敏感、瑞玛、恶意广告等不当内容',
    used: '角色聊天信息',
  },
] as const;

/** How often such information was used in the last days; nothing when the service says nothing. */
export async function askUsage(days: number, type: number): Promise<number | undefined> {
  const { usageService } = launchSettings();
  if (typeof usageService !== 'string' || !usageService) return undefined;
  const now = serverNow();
  const query = new URLSearchParams({
    pid: Vars.platform,
    sid: String(Vars.serverid),
    rid: gd.player.uid.toString(),
    stime: String(Math.floor((now - days * DAY_MS) / 1000)),
    etime: String(Math.floor(now / 1000)),
    type: String(type),
  });
  const answer = await http.json<{ lnum?: number }[]>(`${usageService}/data/Logchat?${query}`);
  if (Vars.debug) console.log('onGetData', answer);
  return answer.ok && Array.isArray(answer.value) ? Number(answer.value[0]?.lnum ?? 0) : undefined;
}
