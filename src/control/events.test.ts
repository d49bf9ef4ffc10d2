import { test } from 'vitest';
import { expectTold } from '../../tests/harness/told';

test('every message of activities, recharges, hunts and events reaches its data, which tells the windows', () =>
  expectTold({
    activity: {
      ActivityModel: `2:136+165 4:135 5:138 6:140 8:143 12: 13:149 15: 17:150 18:138 19:139 28:148 34:157 37:800+164
        39:147 64:160 65:160 66:160 68: 70:433 71:530 72:163 73:234 74:235 76: 78:161+531 84:676 85:146 87:144 93:145
        95:66 98:132 102:73 106:70 109:70 110:68 111:71 114:72 117:516 118:521 119:521 123:523 125:537+537 126:524
        128:553 131:554 147:554 149:157 150:570 153:571 163:585 164:554 166:589 169: 174:594 175:591 181:596 186:624
        187:614 195:638 198:632 200:633 203:636 205:647 207:646 208:655 210:674 213:144 214:679 222:682 225:677 229:697
        230:699 231:698 234:703 235: 238:706 241:716 244:717 247:721 249:729 250:725 271: 273:766 282:761 285:778
        288:777 290:775 298:776 301:783 304: 308:805 310:803 312:804 315:807 317:810 320:808 323:811 325:812
        326:816 329:818 332:823 333:135 339:833 341:834 343:835 345:796 348:838 352:840 357: 358:`,
      TaskModel: '33:779',
      CountModel: '1:609',
      DailyduplicateModel: '3:551 5:564 7:566 12:653',
      TianmenModel: '1:568',
    },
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
