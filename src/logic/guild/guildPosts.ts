/** Posts in a guild; higher ranks have higher numbers. There are two kinds of guardians. */
export const GuildPost = { member: 1, guardian2: 2, guardian: 3, deputy: 4, leader: 5 } as const;
