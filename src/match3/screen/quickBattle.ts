import { ConfigEnum } from '../../base/ConfigEnum';
import { PSC } from '../../base/PSC';
import { DuelHelper } from '../../battle/DuelHelper';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import type { UIXiaoMainView } from '../UIXiaoMainView';

const NOT_HERE = 60050;

/** The player may skip the fight that follows, except those of a few passes. */
export function initQuickBattle(view: UIXiaoMainView, isOffered: boolean, passId: number): void {
  view.quickDuelNode.active = isOffered;
  if (!isOffered) return;
  const shown = PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.stopQuickDuel) ?? [];
  const canSkip = !shown.includes(passId);
  const toggle = view.quickDuelToggle;
  toggle.checked = canSkip && DuelHelper.inst.pveSkipDuel;
  toggle.node.on(
    'toggle',
    () => {
      const on = toggle.checked;
      if (canSkip) {
        DuelHelper.inst.pveSkipDuel = on;
        // As with the speeds, the request counts from 1.
        void GameMgr.inst.sendMsgToServer(PSC.PlayerDuel, { quickPve: on ? 2 : 1 });
      } else if (on) {
        Global.showTipId(NOT_HERE);
        toggle.checked = false;
      }
    },
    view,
  );
}
