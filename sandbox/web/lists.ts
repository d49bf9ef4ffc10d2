import type { World } from '../world/World';

/** The game socket's port is the listed one and this. */
const PORT_OFFSET = 8000;
const State = { GOOD: 2, BUSY: 3, MAINTENANCE: 4 } as const;
const SERVERS = 64;
const PER_PAGE = 20;

const halves = [
  ['青', '长', '听', '归', '烈', '流', '惊', '寒'],
  ['石', '明', '风', '云', '火', '霜', '雷', '月'],
];

/** A server as the lists have it: name, number, state, base port, host number, resource version. */
type Server = [name: string, id: number, state: number, port: number, host: string, version: string];

export interface ListSettings {
  port: number;
  version: string;
  /** What the players have named the newest server. */
  title?: string;
}

const server = (id: number, { port, version, title }: ListSettings): Server => {
  const usual = halves[0]![id % 8]! + halves[1]![Math.floor(id / 8) % 8]!;
  const name = (id === SERVERS && title) || usual;
  // Even the newest is a week old.
  const state = id === SERVERS - 1 ? State.MAINTENANCE : id % 3 === 0 ? State.BUSY : State.GOOD;
  return [`${id}区 ${name}`, id, state, port - PORT_OFFSET, String(id), version];
};

/** The server list with all that the start screen reads from it. */
export function serverList(settings: ListSettings): object {
  return {
    domain: 'localhost',
    resver: '',
    pagenum: PER_PAGE,
    serverGroup: [],
    whitelist: [],
    refer: server(SERVERS, settings),
    servers: Array.from({ length: SERVERS }, (_, i) => server(i + 1, settings)),
    notices: [
      {
        title: '灯会公告',
        desc: [
          '<font color="#ffd24a">青石灯会</font>',
          '镇上的灯灭了三盏，正在招人手。会走路就行，会打架更好。',
          '',
          '<font color="#ffd24a">开头七天</font>',
          '天天登录天天有礼，第七天的那份最沉。',
          '',
          '<font color="#ffd24a">夜里八点</font>',
          '王城开战。没有行会的，先去找一家。',
          '',
          '<font color="#ffd24a">老话</font>',
          '药带够，灯别灭，打不过就跑。',
        ].join('<br>'),
      },
      { title: '维护公告', desc: '练习场的一切都记在内存里。服务器一关，江湖重来。' },
    ],
    agetips: { nExt7: 2, next8: '适合 12 岁以上玩家。<br>每玩一小时，起来走两步。' },
    edition: '练习服',
    is_show: 1,
    mallswitch: 1,
    condition: {
      agreement: {
        userAgreement: '<b>用户协议</b><br>这里是练习场：随便打，随便摔，不留案底。',
        userPrivacy: '<b>隐私政策</b><br>只记得你的名字，而且记不长。',
        childrenprivacy: '<b>儿童隐私</b><br>不满十四岁的少侠，先问过家里大人，再来点灯。',
        thirdparty: '<b>共享清单</b><br>没有第三方。连第二方都只有一个看门的。',
        dafaultSelectd: 1,
      },
      cancellation: { show: 0 },
      personal: { show: 1 },
      vipkefu: {
        show: '1',
        imageVPic: 'service_member',
        imageVIcon: 'service_code',
        chargeVValue: '50',
        strVIntroduce:
          '累计充值满<font color="#ffd24a">50元</font>，即可添加专属客服。<br>丢了东西找她，想要活动也找她，只是别问她灯会几点散。',
      },
    },
  };
}

/** The servers on which a player has been, the last one first. */
export function recentServers({ accounts }: World, username: string, settings: ListSettings): Server[] {
  return [...accounts.values()]
    .filter((account) => account.username === username && account.heroes.length > 0)
    .sort((a, b) => b.lastLogin - a.lastLogin)
    .map(({ serverId }) => server(serverId, settings));
}
