import { Color } from '../../engine';
import { BattleMode, DuelType } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import type { DuelHeroData, HeroRecord } from '../engine/unit/DuelHeroData';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import type { DuelView } from '../DuelView';
import { DuelHeroView } from '../figures/DuelHeroView';

const SUMMONED = new Color(0, 204, 255, 255);

export interface HeroViewOptions {
  /** Offset of the skeleton within the view */
  posSet?: Point | null;
  showBlood?: boolean;
  isSummoned?: boolean;
  /** Scales the figure to suit the number of units. */
  isRescaled?: boolean;
  isAssist?: boolean;
}

/**
 * Creates the figure of a unit. If the unit has died or the fight has changed by the time it is ready, it is removed
 * again.
 */
export async function addHeroView(
  screen: DuelView,
  record: HeroRecord,
  unit: DuelHeroData,
  battleMode: BattleMode,
  { posSet: offset, showBlood, isSummoned, isRescaled, isAssist }: HeroViewOptions = {},
): Promise<void> {
  const { layers } = screen.nodes;
  const clearing = screen.clearings[record.duelType];
  const step = screen.param.xiaoData?.step ?? 0;
  const param = { heroData: record, battleMode, battleStyle: screen.battleType, sxStep: step || undefined };
  const env = SceneMgr.inst.activeEnv;
  const view = screen.destroyed
    ? null
    : await env?.addEntityToParent(DuelHeroView, param, screen, layers.heroNode);
  if (!view) return;
  const isPvp = battleMode === BattleMode.pvp;
  /** Whether the figure is still wanted; if not, removes it. */
  const stays = (): boolean => {
    if (screen.destroyed || view.destroyed) return false;
    if (clearing === screen.clearings[record.duelType] && !unit._isDie) return true;
    if (unit._IDuelHeroView === view) unit._IDuelHeroView = null;
    view.removeSelf1();
    return false;
  };
  if (!stays()) return;

  view.setPos(record.pos[0], record.pos[1]);
  const buffs = screen._typeModel.buffViewMap.get(record.duelType);
  if (buffs) view.setBuffNode(buffs[0]);
  unit.setIDuelHeroViewInterface(view);
  await view.addSkel(offset);
  if (!stays()) return;
  if (isPvp && !isSummoned) screen._typeModel.updatePvpHeroIcon(record, 0);
  view.addBloodView(unit.getHp(), unit.getMaxHp(), unit._powerBar);
  await view.addShadow(layers.shadowNode);
  if (!stays()) return;

  if (isPvp) {
    view.setShadowActive(record.pvpPosIndex === 0);
    if (showBlood) screen.pvpShowBlood(unit);
  } else {
    view.setShadowActive(true);
    pveShowBlood(screen, view);
  }
  if (record.duelType === DuelType.defDuel) view.setSkelTurnOver();
  if (!isPvp && isSummoned) view.getSkelView()?.setColor(SUMMONED);
  if (isRescaled || (!isPvp && isSummoned)) {
    view.updateViewScale(screen._typeModel.getAllHeroNums(), isAssist ?? false);
  }
}

function pveShowBlood(screen: DuelView, view: DuelHeroView): void {
  view.updateBloodPos();
  view.getHeroBloodView()?.addParent(screen.nodes.layers.bloodNode);
}
