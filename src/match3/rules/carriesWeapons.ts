import { ConfigEnum } from '../../base/ConfigEnum';
import { RefData } from '../../base/RefData';
import type { BattleStyle } from '../../battle/engine/defs/DuelEnums';

/** Whether the player's own weapons go onto the boards of a mode, once their system is open. */
export const carriesWeapons = (style: BattleStyle): boolean =>
  RefData.getParm(ConfigEnum.openXWeapon)?.includes(style) ?? false;
