import { Utils } from '../../framework/common/Utils';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { isFighting } from '../../navigation/isFighting';
import { isLoading, windows } from '../../navigation/windows';
import type { MLineMainEntity } from '../campaign/MLineMainEntity';

/** Whether a screen is open and shown, by the name of its root. */
export const isViewOpen = (name: string): boolean => Utils.getNodeFromTop(name)?.activeInHierarchy ?? false;

/** Whether a window is on its way, by the name of its root. */
export const isViewLoading = (name: string): boolean =>
  windows().some((window) => isLoading(window) && window.prefabPath?.endsWith(`/${name}`));

const isInWindow = (): boolean => windows().some(({ active }) => active !== false);

/** Whether the player fights, gets ready for the next fight, sees a new road or what he was given, or is in a window. */
export function isBusy(): boolean {
  const map = SceneMgr.inst.getUniqueEntity('MLineMainEntity') as MLineMainEntity | null;
  return isFighting() || Boolean(map?.isUnderWay) || isViewOpen('rewardView') || isInWindow();
}
