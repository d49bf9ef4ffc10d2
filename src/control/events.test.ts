/*
 * Holds a table of which notifications a data object sends when a server message arrives, and
 * hands it whole to `expectTold`, which does the checking. The outer keys are data objects of
 * `gd`, the inner keys message groups, and the strings pair message numbers with notification
 * numbers. A group need not belong to one object: `ActivityModel` is spread over many of them, and
 * `DailyduplicateModel` gives 3 to `running` but 5, 7 and 12 to `halls`. A message therefore has
 * to stand under the object that reports it, not merely under its group.
 */
import { test } from 'vitest';
import { expectTold } from '../../tests/harness/told';

// Entries are parted by spaces, and a plus joins several notifications of one message. In
// `activity`, `2:136+165 4:135 12:` reads: message 2 makes `gd.activity` tell 136 and 165, message
// 4 tells 135, and for 12 no notification is listed. A notification number does not identify its
// message: 765 stands for `ActivityModel` 275 and for `CountModel` 1 and 2 alike.
test('every message of activities, recharges, hunts and events reaches its data, which tells the windows', () =>
  expectTold({
    activity: { ActivityModel: '2:136+165 4:135 12: 98:132 153:571' },
    openings: { ActivityModel: '15: 37:800+164 234:703 329:818 333:135' },
    races: { ActivityModel: '5:138 6:140 8:143 13:149 18:138 19:139 28:148 84:676 93:145 250:725 320:808' },
    trials: { ActivityModel: '70:433 73:234 74:235 102:73 118:521 119:521 186:624 238:706' },
    sevenDays: { ActivityModel: '34:157 106:70 109:70 110:68 149:157' },
    drops: { ActivityModel: '64:160 65:160 66:160 72:163 78:161+531 301:783 304:' },
    halls: {
      ActivityModel: '222:682',
      DailyduplicateModel: '5:564 7:566 12:653',
      TianmenModel: '1:568',
    },
    running: { DailyduplicateModel: '3:551' },
    investments: { ActivityModel: '68: 71:530 76: 163:585' },
    funds: { ActivityModel: '187:614 195:638 198:632 244:717 315:807' },
    recharged: { ActivityModel: '85:146 123:523 200:633 205:647 241:716 282:761 326:816 339:833 345:796' },
    ring: { ActivityModel: '348:838 352:840' },
    offers: {
      ActivityModel: '95:66 111:71 114:72 126:524 174:594 181:596 208:655 249:729 271: 358:',
      CountModel: '1:609',
    },
    draws: {
      ActivityModel:
        '39:147 87:144 169: 175:591 203:636 207:646 213:144 229:697 230:699 231:698 247:721 288:777 308:805 310:803 312:804 317:810 323:811 325:812',
    },
    digs: { ActivityModel: '17:150 117:516 166:589 210:674 273:766 341:834 343:835' },
    passes: { ActivityModel: '357:' },
    eventBosses: { ActivityModel: '125:537+537 214:679 235: 290:775 298:776' },
    targets: { ActivityModel: '128:553 131:554 147:554 164:554' },
    feasts: { ActivityModel: '150:570 225:677 285:778 332:823', TaskModel: '33:779' },
    recharge: { RechargeModel: '2: 11:155 15:156 17:480 19:153 103:567 106:154 108:652+154 109:152' },
    touziData: { ActivityModel: '275:765', CountModel: '1:765 2:765' },
    newTouziData: { ActivityModel: '297:780' },
    linglongtouziData: { TaskModel: '29:765' },
    xunbao: {
      HuntModel: '3:82+87 5:90 7:82+74 10:85 12:82+83+84 14:82+74 16:79 25: 26:77 27:78 31:586 32:586 34:',
      ActivityModel: '141:88 142:83',
      CompoundModel: '2:81 21:',
    },
    xiakeData: { ActivityModel: '190:616' },
    zanZhu: { ActivityModel: '192:620', BagModel: '53:619 55:619' },
    operData: { PlatformgiftModel: '1:420 4:421 6:422 8:423 9: 10:420 14:424 17:562' },
    freeVipData: { FreevipModel: '2:733' },
    goalVipData: { FakevipModel: '2:467 4:469 5:468' },
    hongbao: { HongbaoModel: '3:' },
    infiniteredpacketData: { InfiniteredpacketModel: '3:837' },
    wuxianhongbao: { InfiniteredpacketModel: '3:831' },
    longHunZhanLing: { LonghunzhanlingModel: '1:673' },
    question: { QuestionModel: '1:391' },
    shenBingCheng: { ShenbingchengModel: '3:817' },
    timeGift: { TimegiftModel: '1:773' },
    yaoqianshu: { YaoqianshuModel: '2:688 5:689' },
    sheep: { YanglegeyangModel: '3:825 4:826 5:827' },
  }));
