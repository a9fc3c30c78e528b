import type { PoseCache } from '../engine';

/** What figures need of the battle screen, which is still to come and will be imported in its place. */
export class DuelNodePool {
  /** 0 while a battle is shown. */
  static pve_skel_state = -1;
  /** Poses that the battle screen clears when it closes. */
  static pve_skel_data: PoseCache | null = null;
}
