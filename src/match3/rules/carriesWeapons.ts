import { ConfigEnum } from '../../base/ConfigEnum';
import { RefData } from '../../base/RefData';
import type { BattleStyle } from '../../battle/engine/defs/DuelEnums';

/** Whether the player may take weapons onto the boards of this mode, once the system is open. */
export const carriesWeapons = (style: BattleStyle): boolean =>
  RefData.getParm(ConfigEnum.openXWeapon)?.includes(style) ?? false;
