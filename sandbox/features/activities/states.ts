import { ActivityModel } from '#net/models/ActivityModel';
import { state } from './shapes';

// Conditions that only the server can test, and times that a hero has for himself: there are none.
state(ActivityModel, 217, 218);
state(ActivityModel, 328, 329);
