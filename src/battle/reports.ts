import { missing } from '../framework/hub/neighbours';

/** Each takes addresses of battle reports. */
export const reports = {
  PlayDuelUrl: (_address: string): void => missing('the battle screen'),
  PlayDuelResult: (_address: string): void => missing('the battle screen'),
  playDuelUrls: (_addresses: readonly string[], _isReplay: boolean, _customData?: unknown): void =>
    missing('the battle screen'),
};
