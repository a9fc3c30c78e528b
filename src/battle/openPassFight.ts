import type { Entity } from '../framework/ecs/Entity';
import type { LoadInfo } from '../framework/loader/LoadMgr';
import { Global } from '../framework/hub/Global';
import { missing } from '../framework/hub/neighbours';

/** Opens a fight of the campaign on the board of these seeds. Nothing when it cannot be opened. */
export async function openPassFight(
  _passId: number,
  _seeds: readonly number[],
  _loadingType?: number,
): Promise<Entity | null> {
  missing('the battle screen');
  Global.showTip('战斗即将开放，敬请期待！');
  return null;
}

/** What `openPassFight` will need. */
export const passFightResources = (_passId: number, _seeds: readonly number[]): LoadInfo[] => [];
