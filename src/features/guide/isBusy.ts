import { Utils } from '../../framework/common/Utils';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { isFighting } from '../../navigation/isFighting';
import type { MLineMainEntity } from '../campaign/MLineMainEntity';

/** Whether a screen is open and shown, by the name of its root. */
export const isViewOpen = (name: string): boolean => Utils.getNodeFromTop(name)?.activeInHierarchy ?? false;

/** Whether he looks at something over the menu, which he or the game has opened, or will as soon as it has loaded. */
function isInWindow(): boolean {
  const menu = SceneMgr.inst.getUniqueEntity('MainEntity');
  const screens = menu?.parent?.children ?? [];
  return screens.slice(screens.indexOf(menu!) + 1).some(({ active }) => active !== false);
}

/** Whether the player fights, gets ready for the next fight, sees a new road or what he was given, or is in a window. */
export function isBusy(): boolean {
  const map = SceneMgr.inst.getUniqueEntity('MLineMainEntity') as MLineMainEntity | null;
  return isFighting() || Boolean(map?.isUnderWay) || isViewOpen('rewardView') || isInWindow();
}
