/** Types of pages whose activities stand in windows of their own, not in the hubs. */
export const ELSEWHERE: readonly number[] = [39, 170, 22000, 550, 551, 552, 78];
