import { FirstPassSyncMode } from './FirstPassSyncMode';

/** Claimed milestone rewards have the same rows as the milestones themselves. */
export class FirstPassRewardSyncMode extends FirstPassSyncMode {}
