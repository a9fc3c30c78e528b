import { ConfigEnum } from '../../base/ConfigEnum';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { DuelAssistHeroDialog } from '../banners/DuelAssistHeroDialog';
import type { DuelView } from '../DuelView';
import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import { DuelTimeScale } from '../engine/defs/DuelDefine';
import { ActionName, DuelDesignFps } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import { figureOf } from './figureOf';
import { addBlackBgView, carry } from './popUps';

/** Milliseconds after which a unit without a figure counts as arrived */
const NO_FIGURE = 2000;

/** Lets the assist heroes run in while the fight is paused; calls `done` once for each of them. */
export function assistHeroMove(screen: DuelView, units: readonly DuelHeroData[], done: () => void): void {
  const row = DuelDataMgr.getDuelOtherRef();
  const seconds = row?.pveAssistMoveTime ?? 1;
  const { localNode1, heroNode, heroNodePvP } = screen.nodes.layers;
  addBlackBgView(screen, DuelDesignFps * seconds, localNode1);
  units.forEach((unit, i) => {
    const [x = 0, y = 0] = row?.pveAssistOverPos[i] ?? [];
    const figure = figureOf(unit);
    const start = figure?.getViewPos();
    unit.setPos([x, y]);
    if (!figure || !start) {
      screen.later(NO_FIGURE, () => {
        figureOf(unit)?.setPos(x, y);
        done();
      });
      return;
    }
    heroNodePvP.addChild(figure.node);
    addDuelAssistHeroDialog(screen, figure.getSkelHeight(), start, [x, y], seconds / DuelTimeScale);
    unit.playSkelAnim(0, ActionName.run, true);
    figure.tweenSetPos(x, y, seconds / DuelTimeScale, () => {
      if (screen.destroyed) return;
      if (!figure.destroyed) heroNode.addChild(figure.node);
      done();
    });
  });
}

/** In some battles the assist heroes say something as they come. */
function addDuelAssistHeroDialog(
  screen: DuelView,
  height: number,
  from: Point,
  to: Point,
  seconds: number,
): void {
  const texts = PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.assistHeroText) ?? [];
  const text = texts.find(([customData]) => customData === screen.customData)?.[1];
  if (text === undefined) return;
  const bubble = DuelAssistHeroDialog.create(text, screen.nodes.layers.skillPicNode);
  bubble.setPosition(from[0], from[1] + height);
  carry(bubble, [to[0], to[1] + height], seconds);
}
