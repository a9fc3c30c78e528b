import { ClipPlayer, type SceneNode, tween } from '../../engine';
import { ConfigEnum } from '../../base/ConfigEnum';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import type { DuelView } from '../DuelView';
import { DuelHelper } from '../DuelHelper';
import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import { ActionName, BattleMode, BattleResult, BattleStyle } from '../engine/defs/DuelEnums';
import type { DuelOtherRow } from '../engine/defs/rows';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import { figureOf } from '../view/figureOf';
import { addYanWuTxView } from '../view/popUps';

/**
 * Whether a battle is shown in a few seconds: the player has chosen so, and the pass is not one that must be shown in
 * full.
 */
export function isQuickSkipDuel(battleType: BattleStyle, customData: unknown, passedId: number): boolean {
  const { inst } = PiecemealCfgMgr;
  const from = inst.getConfigDataByEnum(ConfigEnum.quickPlayDuel) ?? Infinity;
  const shown = inst.getConfigDataByEnum(ConfigEnum.stopQuickDuel) ?? [];
  const isQuick = battleType === BattleStyle.abyss || battleType === BattleStyle.defalut;
  return DuelHelper.inst.pveSkipDuel && isQuick && passedId >= from && !shown.includes(customData as number);
}

interface Sides {
  /** The defenders' figures must already stand at their places. */
  readonly attackers: readonly DuelHeroData[];
  readonly defenders: readonly DuelHeroData[];
  readonly background: SceneNode | null;
}

/** Lets both sides run at each other until only the winners are left. The battle speed has no effect on this. */
export function playQuickly(screen: DuelView, { attackers, defenders, background }: Sides): void {
  const row = DuelDataMgr.getDuelOtherRef();
  const end = (): void => void screen.gameIsOver(screen.serverResult as BattleResult);
  if (!row) return end();
  SetSpeedBgAnim(background, row);
  for (const unit of [...attackers, ...defenders]) {
    figureOf(unit)?.setActive(true);
    figureOf(unit)?.setShadowActive(true);
    screen.pushHeroAction(() => unit.playSkelAnim(0, ActionName.run, true));
  }
  for (const unit of attackers) move(unit, row.pveQuickAtkOffset, row.pveAtkBackRunTime);
  const loser = screen.serverResult === BattleResult.Win ? defenders : attackers;
  screen.later(row.pveAwaitBackRunTime * 1000, () => {
    for (const unit of attackers) move(unit, row.pveQuickAtkRun, row.pveRunTime);
    for (const unit of defenders) move(unit, row.pveQuickDefRun, row.pveRunTime);
    screen.later(row.pveRunTime * 1000, () => {
      for (const unit of [...loser]) unit.removeSelf();
    });
  });
  screen.later(row.pveAwaitYanWuTime * 1000, () => addYanWuTxView(screen, BattleMode.pve, end));
}

/** Speeds up the animations in the background. */
function SetSpeedBgAnim(background: SceneNode | null, row: DuelOtherRow): void {
  for (const [name, clip] of row.pveQuickBgCom) {
    const player = background?.find(`UI/${name}`)?.getComponent(ClipPlayer);
    player?.play(clip);
    const state = player?.state(clip);
    if (state) state.speed = row.pveQuickBgSpeed;
  }
}

/** Moves a unit together with its ring and hp bar. */
function move(unit: DuelHeroData, [x = 0, y = 0]: readonly number[], seconds: number): void {
  const figure = figureOf(unit);
  if (!figure) return;
  for (const node of [figure.node, figure.getShadowView(), figure.getHeroBloodView() as SceneNode | null])
    if (node?.valid) tween(node).by(seconds, { x, y }).start();
}
