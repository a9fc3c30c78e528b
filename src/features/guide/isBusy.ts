import { Utils } from '../../framework/common/Utils';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { isFighting } from '../../navigation/isFighting';
import { isLoading, windows } from '../../navigation/windows';
import type { MLineMainEntity } from '../campaign/MLineMainEntity';

/** Whether the screen with this root node is open and visible. */
export const isViewOpen = (name: string): boolean => Utils.getNodeFromTop(name)?.activeInHierarchy ?? false;

/** Whether the screen with this root node is loading. */
export const isViewLoading = (name: string): boolean =>
  windows().some((window) => isLoading(window) && window.prefabPath?.endsWith(`/${name}`));

const isInWindow = (): boolean => windows().some(({ active }) => active !== false);

/** Whether the player is in a fight or a window, on the way on the map, looking at rewards, or choosing a guild. */
export function isBusy(): boolean {
  const map = SceneMgr.inst.getUniqueEntity('MLineMainEntity') as MLineMainEntity | null;
  return (
    isFighting() ||
    Boolean(map?.isUnderWay) ||
    isViewOpen('rewardView') ||
    isViewOpen('armyList') ||
    isInWindow()
  );
}
