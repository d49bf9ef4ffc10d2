/*
 * Lists, for guilds, bosses, battles and trips, the notifications that data objects send on server
 * messages, and leaves the checking to `expectTold`. Data objects of `gd` are the outer keys,
 * message groups the inner ones. One message may concern several objects and then stands under
 * each of them: `UnionModel` 15 is listed with 44 and 519 for `guilds`, 477 and 478 for
 * `guildHelp`, and 51 for `guildPackets`. Whoever changes how such a message is handled has to
 * look at all its entries.
 */
import { test } from 'vitest';
import { expectTold } from '../../tests/harness/told';

// The long strings of `guildHall` and `honourbattle` run over two lines, so a line break parts
// entries just as a space does. In `honourbattle` the break comes right after `37:`, which leaves
// 37 without a notification; the `40:302` on the next line is an entry of its own. `12:0` in
// `zhenying` is something else than an empty entry: it lists the notification number 0.
// `DataBase.keep` sends nothing for a 0, so that one cannot come from `keep`.
test('every message of guilds, bosses, battles and trips reaches its data, which tells the windows', () =>
  expectTold({
    union: { UnionModel: '5:43+465 12:43 15:43 16:43 17:43 24:43 34:43 117:376 129:486 131:587' },
    guilds: { UnionModel: '2:44 3:44 15:44+519 71:42 122:519 125:44 127:43' },
    guildHall: {
      UnionModel: `21:43 28:43 30:43 33:43 43:43 53:43 55:43 62:43 64:43 70:43 74:43 76:43 77:43 79:43 111:43 113:43
      114:43 115:43 124:43`,
    },
    guildHelp: { UnionModel: '15:477+478 87:477+478 89:478 91:478 109:478 110:478' },
    guildPackets: { UnionModel: '15:51 38:53 40:51 47:52' },
    guildTrial: { GradbossModel: '2:479 6:485' },
    siege: { UnionModel: '133:815', ShobakModel: '2:170 4:167 6:170 9:167 16:167 18:' },
    baodi: { UnionbaodiModel: '4:726 6:727 8:728' },
    crossunionoccupy: { CrossunionoccupyModel: '2:578 4:579 5:809' },
    kuafusbk: { CrossShabakeModel: '2:361 3:366 4:362 6: 7:364 9:363', ShachengjuanxianModel: '3:606' },
    zhenying: { ZhenyingModel: '2:708 4:709 6:712 10:723 12:0 14:710' },
    weiwang: { WeiwangModel: '2:711' },
    boss: {
      PlayModel: '10:96 15:97 21:96 25:98 28:97 46:97',
    },
    bossDrops: { BossModel: '3:506 4:506 5:506 6:506 16:556' },
    bossMaps: {
      GoldBossModel: '1:97 3:97 4:97 5:97',
      WorldGardenModel: '1:97 3:97 4:97 5:97',
      HolyLandModel: '1:492 6:492',
      LunhuitaModel: '2:630 7:631',
      WorldBossModel: '1:557',
      DuplicateModel: '38:114 39:114 43:493 45:512 46:97 51:193 61:512 65:549 66:569',
      MapModel: '50:97 51:97 52:97 84:741',
    },
    bossChallengeData: { RoleModel: '70:772' },
    xuanShang: { XuanshangModel: '1:406 4:174 5:177 7:175 9:176 12:407' },
    huangbangling: { ImperialedictchallengeModel: '4:637' },
    kuafu: { CrossModel: '2:341 6:343', CrossyijiModel: '2:343 5:625' },
    honghuang: {
      HonghuangModel: '1:742 7:743 9:744 11:745 15:801 24:747',
    },
    fairyRealms: { HonghuangModel: '18:792 20:793' },
    generalHalls: { HonghuangModel: '22:802' },
    training: { RoleModel: '74:748' },
    honourbattle: {
      GamepvpModel: `5:271 7:272 8:274 9:273 10:437 16:280 18:277 20:275 21:278 22:276 25:281 27:285 32:286 33:287 37:
      40:302 42:702 44:284`,
    },
    strongholds: {
      CanyonHegemonyModel: '3:293 4:294 6:296 15:298 17:300 18:299',
      StayPointModel: '3:438 5:439 7:440 10:442 11:441',
      PvpShabakeModel: '3:443 6:444 8:446 9:445 11:444',
    },
    bestOne: { BestOneModel: '2:451 4:452 7:453 16:451 24:454' },
    xiuLuoAchievement: { XiuluozhanchangcjModel: '2:691' },
    nest: { NestModel: '2:335 6:337 12:338 15: 16:340 17:339 18:' },
    jiutian: { JiutianModel: '5:447 6:449 7:450 8:448' },
    tongtianroad: { TongtianroadModel: '4:617' },
    zhenfamijing: { TongtianroadModel: '8:752' },
    tianguanData: { TianguanModel: '1:734 6:735' },
    tianmo: { TianmoModel: '2:680 4:681' },
    xiongshou: { XiongshouModel: '3:790' },
    yabiao: { EscortModel: '2:331+332 3:331 10:332' },
    cangbaotu: { TreasuremapModel: '4:379 7:644 8:', DuplicateModel: '13:378 14:378' },
    iceTreasure: { IcetreasureModel: '4:583 5:584' },
    paimai: { BourseModel: '2:39+37 8:37 15:38 23:41' },
    group: { GroupModel: '2:350 5:348+352 11:347 13:350 16:354' },
    trade: { TradeModel: '2:355 5:357' },
    chat: { ChatModel: '13:113 16:106 18:107 19:113', Group43Model: '23:105' },
  }));
