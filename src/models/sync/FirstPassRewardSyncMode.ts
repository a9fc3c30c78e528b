import { FirstPassSyncMode } from './FirstPassSyncMode';

/** The rewards that the player has taken for milestones are told apart as the milestones are. */
export class FirstPassRewardSyncMode extends FirstPassSyncMode {}
