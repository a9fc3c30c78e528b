/*
 * Supplies `ArenaResult` with the prefab, card numbers and coloured suffixes for a lost arena
 * fight. Loading the module also enters the class in `ownPanels.lost` under `BattleStyle.arena`,
 * so that entry exists only once something has imported it.
 */
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { ownPanels } from '../../battle/result/ownPanels';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { ArenaResult } from './ArenaResult';

/** Below the hero of a fight in the arena that the player has lost. */
@regClassNameSign('ArenaLose')
@regInterfaceSign('IS_IBind')
export class ArenaLose extends ArenaResult {
  override prefabPath = PathDefine.uiHead.arena.arena_lose_prefab;
  protected readonly cards = [9, 10, 11];
  protected readonly suffixes = ['<color=#ff0000>(-N)</color>', '<color=#00ff00>(+N)</color>'] as const;
}
ownPanels.lost.set(BattleStyle.arena, ArenaLose);
