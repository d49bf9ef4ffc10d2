/** Posts in a guild; higher ranks have higher numbers. There are two kinds of guardians. */
export const GuildPost = { member: 1, guardian2: 2, guardian: 3, deputy: 4, leader: 5 } as const;

const names: Readonly<Record<number, string>> = {
  [GuildPost.leader]: '会长',
  [GuildPost.deputy]: '副会长',
  [GuildPost.guardian]: '左护法',
  [GuildPost.guardian2]: '右护法',
};

/** Whoever has no post is a plain member. */
export const nameOfPost = (post: number): string => names[post] ?? '成员';
