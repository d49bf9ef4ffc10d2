/*
 * Turns the server's nest result into the content of the shared result window: victory or defeat,
 * the score, the rewards as item cells and a button that leaves the instance.
 */
import type { Reply } from '#net/defineModel';
import type { NestModel } from '#net/models/NestModel';
import { present } from '#logic/lists';
import { GridFactory } from '#logic/items/GridFactory';
import { type Outcome, ResultPop } from '#ui/units/panels/ResultPop';
import { leaveInstance } from '#ui/units/panels/leaveInstance';

/**
 * Tied to message 16 of NestModel, so the fields used below are checked against its definition.
 */
type Result = Reply<typeof NestModel, 16>;

/** How a team has fared in a nest. */
export class NestResultPop extends ResultPop<Result> {
  protected override outcome({ success, score, rewards }: Result): Outcome {
    return {
      won: success,
      note: `本次积分：${score}`,
      rewards: present(rewards).map(({ itemId, count }) => GridFactory.createItemGridVo(itemId, null, count)),
      ways: [{ caption: '离开', run: leaveInstance }],
      next: '秒后离开',
    };
  }
}
