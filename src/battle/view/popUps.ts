import { random, tween, type SceneNode } from '../../engine';
import { Shake } from '../../ui/motion/Shake2';
import { DuelAddPowerView } from '../banners/DuelAddPowerView';
import { DuelBlackBgView } from '../banners/DuelBlackBgView';
import { BLOCK_COUNTERS, DuelBlockView } from '../banners/DuelBlockView';
import { DuelLdTxView } from '../banners/DuelLdTxView';
import { DuelOvertImeTx } from '../banners/DuelOvertImeTx';
import { DuelPvpHeroBuff } from '../banners/DuelPvpHeroBuff';
import { DuelPvpYanWuTxView } from '../banners/DuelPvpYanWuTxView';
import { DuelSkillDecView } from '../banners/DuelSkillDecView';
import type { DuelView } from '../DuelView';
import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import { BattleMode, DuelType } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import { DuelMissView, MISS_COUNTERS } from '../figures/DuelMissView';
import { DuelChoiceSpeedUpView } from '../views/DuelChoiceSpeedUpView';
import { DuelPveSpeedUpView } from '../views/DuelPveSpeedUpView';
import type { SpeedUpView } from '../views/SpeedUpView';
import { figureOf } from './figureOf';

/* Views that the battle screen shows above the fight for a moment. */

/** When a side shows more words than this, only about half of the new ones are shown. */
const MANY_WORDS = 5;

/** The vertical distance between two bubbles of a fighter */
const BUBBLE_STEP = 52;

/** Whether one more word may be shown; if so, counts it. */
function mayShow<K extends string>(words: Record<K, number>, counter: K): boolean {
  if (words[counter] > MANY_WORDS && random(0, 100) > 50) return false;
  words[counter]++;
  return true;
}

export function addMissView(screen: DuelView, unit: DuelHeroData): void {
  const side = unit.getDuelType();
  if (screen.destroyed || !mayShow(DuelMissView, MISS_COUNTERS[side])) return;
  DuelMissView.create('zd_icon_miss', unit._pos, screen.nodes.layers.skillPicNode, screen._battleMode, side);
}

export function addBlockView(screen: DuelView, unit: DuelHeroData): void {
  const side = unit.getDuelType();
  if (screen.destroyed || !mayShow(DuelBlockView, BLOCK_COUNTERS[side])) return;
  DuelBlockView.create(
    'zd_icon_block',
    unit._pos,
    screen.nodes.layers.skillPicNode,
    screen._battleMode,
    side,
  );
}

export function addSkillDecView(screen: DuelView, picture: string, at: Point | []): void {
  DuelSkillDecView.create(picture, at, screen.nodes.layers.skillPicNode);
}

export function addBlackBgView(
  screen: DuelView,
  frames = 0,
  parent: SceneNode = screen.nodes.layers.blackBgNodePvP,
  state = 0,
): DuelBlackBgView {
  return DuelBlackBgView.create(parent, frames, state);
}

/** Opens a panel in which the player chooses the speed of the battle. */
export type AddSpeeds = (
  screen: DuelView,
  passedId: number,
  close: () => void,
  isNewSpeed: boolean,
) => SpeedUpView;

export const addChoiceSpeedUpView: AddSpeeds = (screen, ...opening) =>
  DuelChoiceSpeedUpView.create(screen.nodes.layers.dataNode3, screen._duelParams, ...opening);

export const addPveChoiceSpeedUpView: AddSpeeds = (screen, ...opening) =>
  DuelPveSpeedUpView.create(screen.nodes.layers.dataNode3, screen._duelParams, ...opening);

/** Shows the flash with which a unit lands. */
export function addLdTxView(screen: DuelView, pos: Point, quality: number, scale = 1): void {
  void DuelLdTxView.create(pos, screen.nodes.layers.skillTopNode, quality, scale);
}

export function addPowerView(screen: DuelView, unit: DuelHeroData): void {
  const [x, y] = unit._pos;
  const height = figureOf(unit)?.getSkelHeight() ?? 0;
  const node = screen.nodes.layers.skillPicNode;
  DuelAddPowerView.create({ num: unit.getFightNum(), node, pos: [x, y + height] });
}

export function addOverTimeView(screen: DuelView): void {
  DuelOvertImeTx.create(screen.nodes.layers.dataNode2);
}

export function addYanWuTxView(screen: DuelView, battleMode: BattleMode, done: () => void): void {
  DuelPvpYanWuTxView.create(screen.nodes.layers.dataNode1_9, battleMode, done);
}

/**
 * PvP: shows the bubble of a buff that takes effect behind the fighter, above those that are still there. A fighter never
 * has the same bubble twice.
 */
export function addPvpHeroBuff(screen: DuelView, unit: DuelHeroData, buffId: number): void {
  const bubble = DuelDataMgr.getHeroBuffRef(buffId)?.bubble ?? 0;
  const bubbles = figureOf(unit)?.getBuffExpression();
  if (!bubbles || screen._battleMode === BattleMode.pve || bubble <= 0) return;
  const icon = `pop_0${bubble}`;
  if (bubbles.some((other) => other.icon === icon)) return;
  let row = 0;
  while (bubbles.some((other) => other.row === row)) row++;
  const [x, y] = unit._pos;
  const layout = unit.getDuelType() === DuelType.defDuel ? 0 : 1;
  const node = screen.nodes.layers.skillPicNode;
  const view = DuelPvpHeroBuff.create(icon, [x, y + 100 + row * BUBBLE_STEP], node, layout, () =>
    bubbles.splice(bubbles.indexOf(view), 1),
  );
  view.row = row;
  bubbles.push(view);
}

/** Shakes ground, units and effects, once per interval. Times are in seconds. */
export function addScreenVibrate(screen: DuelView, seconds: number, interval: number, radius: number): void {
  const { _dynamicNode: dynamic } = screen.nodes;
  stopScreenVibrate(screen);
  dynamic.addComponent(Shake).exe(dynamic, interval, seconds, radius);
}

export function stopScreenVibrate(screen: DuelView): void {
  if (!screen.destroyed) screen.nodes._dynamicNode.getComponent(Shake)?.delete();
}

/** Moves a bubble along with the unit that speaks. */
export function carry(node: SceneNode, [x, y]: Point, seconds: number): void {
  tween(node).to(seconds, { x, y }).start();
}
