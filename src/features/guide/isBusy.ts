import { Utils } from '../../framework/common/Utils';
import type { Entity } from '../../framework/ecs/Entity';
import { EntityFlags } from '../../framework/ecs/EntityFlags';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { isFighting } from '../../navigation/isFighting';
import type { MLineMainEntity } from '../campaign/MLineMainEntity';

/** Whether a screen is open and shown, by the name of its root. */
export const isViewOpen = (name: string): boolean => Utils.getNodeFromTop(name)?.activeInHierarchy ?? false;

/** What he or the game has opened over the menu, also what still loads. */
function windows(): Entity[] {
  const menu = SceneMgr.inst.getUniqueEntity('MainEntity');
  const screens = menu?.parent?.children ?? [];
  return screens.slice(screens.indexOf(menu!) + 1);
}

/** Whether a window is on its way, by the name of its root. */
export const isViewLoading = (name: string): boolean =>
  windows().some(
    ({ flags, prefabPath }) => (flags & EntityFlags.adding) !== 0 && prefabPath?.endsWith(`/${name}`),
  );

const isInWindow = (): boolean => windows().some(({ active }) => active !== false);

/** Whether the player fights, gets ready for the next fight, sees a new road or what he was given, or is in a window. */
export function isBusy(): boolean {
  const map = SceneMgr.inst.getUniqueEntity('MLineMainEntity') as MLineMainEntity | null;
  return isFighting() || Boolean(map?.isUnderWay) || isViewOpen('rewardView') || isInWindow();
}
