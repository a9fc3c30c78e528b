import { ConfigEnum } from '../../base/ConfigEnum';
import { PSC } from '../../base/PSC';
import { DuelHelper } from '../../battle/DuelHelper';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { Strings } from '../../framework/common/Strings';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import type { UIXiaoMainView } from '../UIXiaoMainView';

/** Shows the switch that skips the following fight. In a few passes the fight cannot be skipped. */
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
        // The request's values start at 1: 1 is off, 2 is on.
        void GameMgr.inst.sendMsgToServer(PSC.PlayerDuel, { quickPve: on ? 2 : 1 });
      } else if (on) {
        Global.showTipId(Strings.s60050);
        toggle.checked = false;
      }
    },
    view,
  );
}
