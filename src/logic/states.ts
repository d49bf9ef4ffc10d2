/** Where a task stands. */
export const TaskState = { NotAccepted: 1, Accepted: 2, Finish: 3, Committed: 4, fangqi: 5 } as const;

/** Kinds of tasks that code tells apart. */
export const TaskType = { Main: 1, QiYu: 11, xuanshang: 99, MainUiTask: 202 } as const;

/** Tasks that code knows by name. */
export const Task_Id = { use_tequan_card: 4, recycle_1: 5, recycle_2: 12, recycle_3: 22 } as const;

/** Whether a reward can be claimed. Goal records count the other way: there 1 is claimable and 2 claimed. */
export const LingquStatus = { None: -1, NotGet: 0, Got: 1, CanGet: 2 } as const;
