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
];
const outside = [
  '这只松鼠偷了我的干粮！',
  '别抢，我先看见的！',
  '有人带药吗？拿獠牙换。',
  '爆了爆了！……哦，是根鸡毛。',
  '包满了，回城一趟。',
  '树妖怕火，我怕树妖。',
];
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
const FRESH = 5;
const lately = new WeakMap<World, string[]>();

export function remark({ world, place, x, y }: Hero): string {
  const said = lately.get(world) ?? [];
  const ideas = place?.isSafe(x, y) ? inTown : outside;
  const words = world.pick(ideas.filter((idea) => !said.includes(idea)));
  lately.set(world, [words, ...said].slice(0, FRESH));
  return words;
}

export const answerTo = (hero: Hero, text: string): string =>
  hero.world.pick(answers.find(([asks]) => asks.test(text))?.[1] ?? anything);
