import * as models from '#net/models/index';
import { on } from '../../server/messages';

/** Requests that the protocol has and no window sends: nothing says what they ask for, and nothing follows from them. */
on(models.HandbookModel, 1, () => {});
on(models.HandbookModel, 2, () => {});
on(models.HandbookModel, 3, () => {});
on(models.LinggenxilianModel, 6, () => {});
on(models.Magiccircle2Model, 4, () => {});
on(models.Magiccircle2Model, 5, () => {});
on(models.MonstercardModel, 3, () => {});
for (const request of [1, 3, 4, 5, 6, 7] as const) on(models.NeidanModel, request, () => {});
