import { touches } from '../engine';
import { SysDefine } from '../base/SysDefine';
import { getBindCheckSysById } from '../framework/ecs/Bind';
import type { Entity } from '../framework/ecs/Entity';
import { REMOVE_ENTITY_ALL_UPPER } from '../framework/ecs/EcsTools';
import { SceneMgr } from '../framework/ecs/SceneMgr';
import { GameMgr } from '../framework/hub/GameMgr';
import { AccessHelper } from '../items/AccessHelper';
import { SystemOpen } from './SystemOpen';
import { ViewTreeMgr } from './ViewTreeMgr';

/** Opens the screen of a system from anywhere in the game. */
export const Goto = {
  /** Resolves to null if a screen on the way is still closed to the player, and says so. */
  async gotoSys(sysId: number, wish?: unknown): Promise<Entity | null> {
    if (typeof sysId !== 'number' || Number.isNaN(sysId)) return null;
    // Entries without a parameter contain 0; the screens then use their default.
    const param = wish === 0 ? undefined : wish;
    const chain = ViewTreeMgr.inst.sysIdTree.getSysIdParents(sysId);
    const closed = chain.find((id) => !SystemOpen.checkSysOpen(id) || !getBindCheckSysById(id, param));
    if (closed !== undefined) {
      SystemOpen.checkSysOpen(closed, true);
      return null;
    }
    const unique = (name: string): Entity | null => SceneMgr.inst.getUniqueEntity(name);
    if (chain.includes(SysDefine.MainMenu) || unique('DuelView')) {
      const main = unique('MainEntity');
      if (main) REMOVE_ENTITY_ALL_UPPER(main);
    }
    const takesFirst = sysId === SysDefine.S74 || sysId === SysDefine.S43;
    const given = takesFirst && Array.isArray(param) ? param[0] : param;
    touches.markLeft();
    return GameMgr.inst.sendMsgToCreater(sysId, given);
  },

  /** Opens the system that a row of `AchieveWay` names. */
  async gotoSysByWid(wayId: number, param?: unknown): Promise<Entity | null> {
    const way = AccessHelper.inst.getAccessCfgById(wayId);
    return way ? Goto.gotoSys(way.gotoUi, param ?? way.parm) : null;
  },

  /** Whether the player may enter a system and all screens on the way to it. */
  isSysOpen(sysId: number): boolean {
    const chain = ViewTreeMgr.inst.sysIdTree.getSysIdParents(sysId);
    return chain.every((id) => SystemOpen.checkSysOpen(id));
  },
};
