/*
 * Chooses what a hero says, unprompted or in reply to a text, and returns the words for the caller
 * to send. An unprompted remark comes from templates about prey, or else from the lines for safe
 * or unsafe ground. What was said lately is kept for each world, so its heroes share it and don't
 * echo each other. Replies neither read nor extend that memory.
 */
import { content } from '../content';
import type { Hero } from './Hero';
import type { World } from './World';

/** What people say to themselves, by where they are. */
const inTown = [
  '白芷的药真苦，苦到我都不想受伤了。',
  '雷大锤又在骂徒弟，半条街都听见了。',
  '谁看见我的灯笼了？红的，会咬人的那种。',
  '组队打大王，来个能扛的！',
  '新来的，东门出去就是落枫原，别空着手。',
  '今晚灯会缺个猜谜的，会认字就行。',
  '老梆子昨晚又敲错了更，我早起了一个时辰。',
  '谁捡到一只左脚的靴子？右脚的也行。',
  '收獠牙，有多少要多少，价钱好说。',
  '说书的又停在最要紧的地方，我今晚睡不着了。',
  '镇长的话我听了一半，另一半他自己也忘了。',
  '钱串子找了我一枚铜板，掂了三遍才松手。',
  '有没有人认识石开？他欠我一只山鸡。',
  '锦娘说这件衣裳衬我，她对谁都这么说。',
  '扫云童子扫了一天，地更脏了。',
  '包里十七瓶药，一瓶都舍不得喝。',
  '行会收人，会做饭的优先。',
  '谁的坐骑拴我门口了？它把对联吃了。',
  '算盘吴算错一文，自己哭了一晚上。',
  '我师父说我骨骼清奇，其实是摔的。',
  '昨天强化到一半灯灭了，剑还以为天黑了。',
  '霍将军又在点兵，点来点去还是那五个。',
  '有去雪岭的吗？帮我带块冰，镇西瓜。',
  '周公说我命里缺觉，收了我二十文。',
  '井边那只猫是谁的？它看我的眼神像掌柜。',
  '玉匠收了我的玉，还了我一句好话。',
  '谁有多的干粮？我的被松鼠打包带走了。',
  '押镖的别走水边，上回那车镖学会了游泳。',
  '今天不打架，今天晒被子。',
  '听说有人一天爬了十层塔，下来腿还在抖。',
  '更夫白天睡觉，请小声一点打铁。',
  '我把名帖贴反了，来的都是倒着走的。',
  '谁会修灯笼？它现在只照自己。',
  '卖剑，九成新，砍过一次，没砍中。',
  '总镖头说慢慢来，我等到天黑。',
  '有人一起看日出吗？我起不来，帮我看。',
];
/**
 * Keep more lines here than `FRESH`: 18 against 15 remembered leave at least three to pick from.
 */
const outside = [
  '这只松鼠偷了我的干粮！',
  '别抢，我先看见的！',
  '有人带药吗？拿獠牙换。',
  '爆了爆了！……哦，是根鸡毛。',
  '包满了，回城一趟。',
  '树妖怕火，我怕树妖。',
  '我不是迷路，我在勘察地形。',
  '它先动的手，大家都看见了。',
  '谁把怪引到我脚边了？谢谢，也不谢谢。',
  '再打一只就回去。这话我说了六遍。',
  '刀卷刃了，还好嘴还利索。',
  '草里有东西在动，是我的腿。',
  '来个法师，这儿冷。',
  '地图拿反了，难怪太阳从西边出来。',
  '刚才那一下很帅，可惜没打着。',
  '有人看见我的宠物吗？它说去去就回。',
  '蹲了半天，等来一阵风。',
  '跑得快不算胆小，算身法。',
];
/** What they say of themselves and of their prey. */
const ofPrey: readonly ((level: number, prey: string) => string)[] = [
  (level) => `总算${level}级了，鞋底磨穿两双。`,
  (level) => `${level}级，会挨打，会喊疼，求组队。`,
  (level, prey) => `${level}级打${prey}，算谁欺负谁？`,
  (_, prey) => `${prey}今天成精了？我追它追了半里地。`,
  (_, prey) => `谁知道${prey}晚上睡哪儿？白天我打不过。`,
  (_, prey) => `打${prey}的来一个，我出药，你出力。`,
  (_, prey) => `刚才有只${prey}冲我翻白眼。`,
  (_, prey) => `${prey}身上到底能掉什么？我只掉头发。`,
  (_, prey) => `别惹${prey}，它记仇。别问。`,
  (_, prey) => `我梦见自己是只${prey}，醒来还挺想它的。`,
];
/**
 * The first match wins, so the order matters: "怎么组队？" gets an answer about teams, and the question
 * marks come last to catch what is left.
 */
const answers: readonly [asks: RegExp, says: readonly string[]][] = [
  [/你好|大家好|hi|hello/i, ['你好呀！', '哟，新面孔。', '江湖好，江湖好。']],
  [/组队|一起|带/, ['来来来，我在东门。', '等我回城补个药。', '带我一个！']],
  [/任务|怎么/, ['看任务栏，点一下自己会走。', '先找镇长，他话多，但管用。']],
  [/大王|boss|首领|烬王/i, ['地上发光就快跑，别问我怎么知道的。', '它刚醒，你先上，我给你加油。']],
  [/装备|武器/, ['雷大锤那儿有现成的，便宜。', '打怪也会掉，看脸。']],
  [/\?|？|吗/, ['这我也想知道。', '问守墓人，他活得久。', '应该……是吧？']],
];
const anything = ['哈哈哈。', '说得对。', '你说啥？风太大。', '继续继续，我听着呢。', '嗯嗯。'];

/** So many other things are said before somebody says the same again. */
const FRESH = 15;
/** Levels by which prey differs at most from who hunts it. */
const ALIKE = 10;
const ABOUT_PREY = 0.3;
const lately = new WeakMap<World, string[]>();

/** Somebody that a hero may be hunting. */
function preyOf({ world, level }: Hero): string | undefined {
  const { monster, mongen } = content.tables;
  // A set, so that a monster with many homes is no likelier to be named than one with a single
  // home.
  const kinds = new Set(Object.values(mongen).flatMap((homes) => homes.map(({ mid }) => mid)));
  const near = [...kinds].flatMap((id) => {
    const row = monster[id];
    // Both ends count: at level 30, prey shows levels 20 to 40.
    const isPrey = row?.type === 1 && !row.gather && Math.abs(row.showLevel - level) <= ALIKE;
    return isPrey ? row.name : [];
  });
  // Without prey, `remark` falls back to the lines for the hero's surroundings.
  return near.length > 0 ? world.pick(near) : undefined;
}

export function remark(hero: Hero): string {
  const { world, place, x, y, level } = hero;
  const said = lately.get(world) ?? [];
  const prey = world.chance(ABOUT_PREY) ? preyOf(hero) : undefined;
  // Templates are filled in before the filter compares them, so the same joke about another
  // monster counts as new. A hero without a place talks as if outside.
  const ideas = prey ? ofPrey.map((say) => say(level, prey)) : place?.isSafe(x, y) ? inTown : outside;
  const words = world.pick(ideas.filter((idea) => !said.includes(idea)));
  // Newest first; the sixteenth drops out and may be said again.
  lately.set(world, [words, ...said].slice(0, FRESH));
  return words;
}

export const answerTo = (hero: Hero, text: string): string =>
  hero.world.pick(answers.find(([asks]) => asks.test(text))?.[1] ?? anything);
