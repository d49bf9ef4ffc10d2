import { int, record, text } from '../shapes';

/** What the client shows on a channel. */
export const supervip = record({
  channel: text,
  /** Groups of gifts, "#"-joined. */
  icon1: text,
  icon2: text,
  icon3: text,
  /** 1: without the reward for the launcher, and for a bookmark. */
  terminal: int,
  collection: int,
  /** Where its members find help, in general and on an iPhone. */
  add: text,
  ios: text,
  /** Who cares for those who have recharged `money` charms: his picture, and how they reach him. */
  picture: text,
  money: int,
  QQ: text,
  weChat: text,
  weChatCode: text,
  /** What is said of him: the first that is there counts. */
  wecha: text,
  h5Txt: text,
  pageTxt: text,
  buttonLink: text,
});
