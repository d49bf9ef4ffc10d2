import { ActivityModel } from '#net/models/ActivityModel';
import { state } from './shapes';

state(ActivityModel, 217, 218);
state(ActivityModel, 328, 329);
