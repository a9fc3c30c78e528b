import { isValid, type SceneNode, type Tween, tween } from '../../engine';
import type { DuelView } from '../DuelView';
import { DuelTimeScale } from '../engine/defs/DuelDefine';
import { ActionName, DuelType } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import type { DuelHeroView } from '../figures/DuelHeroView';
import { figureOf } from './figureOf';

/* PvP: fighters run to the middle and back, and the next unit of the queue comes forward. */

/** Duration of one run in seconds of battle time */
const STEP = 0.4;
const stepTime = (): number => STEP / DuelTimeScale;

const glide = (node: SceneNode, [x, y]: Point): Tween<SceneNode> =>
  tween(node).to(stepTime(), { x, y }, 'quadOut').start();

/** Runs to a position, together with the shadow. Always resolves. */
async function runTo(figure: DuelHeroView, [x, y]: Point): Promise<void> {
  figure.setAnimation(0, ActionName.run, true);
  const shadow = figure.getShadowView();
  const [dx, dy] = figure.getShadowPosSet();
  if (isValid(shadow)) glide(shadow, [x + dx, y + dy]);
  await glide(figure.node, [x, y]).done;
}

/** At the round limit, both fighters meet in the middle. */
export function pvpHeroMoveClient(...pair: readonly DuelHeroData[]): void {
  for (const unit of pair) {
    const figure = figureOf(unit);
    if (figure) void runTo(figure, [0, 0]);
  }
}

export async function pvpHeroMoveBack(unit: DuelHeroData): Promise<void> {
  const figure = figureOf(unit);
  if (!figure) return;
  await runTo(figure, unit._pos);
  if (!figure.destroyed) figure.setAnimation(0, ActionName.stand, true);
}

/** Brings the next unit of the queue to the place of the fallen one. The battle goes on when `done` is called. */
export async function pvpChangeHeroMove(
  screen: DuelView,
  fallen: DuelHeroData,
  next: DuelHeroData,
  done?: () => void,
): Promise<void> {
  const place: Point = [fallen._pos[0], fallen._pos[1]];
  const figure = figureOf(next);
  if (figure) {
    const picture = figure.getPvpHeroImage();
    if (isValid(picture)) picture.active = false;
    const queued = next.getDuelType() === DuelType.defDuel ? figure.getPvpDefHeroScale() : 1;
    figure.getSkelView()?.setActive(true);
    figure.setShadowActive(true);
    if (next._heroData) next._heroData.pvpPosIndex = 0;
    figure.skelScaleChange(1 / queued, false, STEP);
    takePlace(figure, figureOf(fallen));
    await runTo(figure, place);
  }
  if (screen.destroyed) return;
  next.setPos(place);
  if (next._heroData) next._heroData.pos = place;
  if (figure && !figure.destroyed) {
    figure.updateBuffNodePosition();
    pvpShowBlood(screen, next);
    next.updateHeroBloodView(next.getHp(), next._powerBar);
    // A blow at the whole side may have killed him while he waited.
    if (done) figure.setAnimation(0, next._isDie ? ActionName.die : ActionName.stand, !next._isDie);
  }
  done?.();
}

/** Lets skeleton and shadow stand within the view as those of the fallen fighter did. */
function takePlace(figure: DuelHeroView, fallen: DuelHeroView | null): void {
  if (!fallen) return;
  figure.setShadowPosSet(fallen.getShadowPosSet());
  figure.setLastSkelPos(fallen.getSkelPos());
  const skeleton = figure.getSkelView()?.node;
  if (skeleton) glide(skeleton, fallen.getSkelPos());
}

export function pvpShowBlood(screen: DuelView, unit: DuelHeroData): void {
  const figure = figureOf(unit);
  figure?.updateBloodPos();
  figure?.getHeroBloodView()?.addParent(screen.nodes.layers.bloodNodePvP);
}

/** Shows a unit that has been revived. */
export function pvpSummonByBlood(screen: DuelView, unit: DuelHeroData): void {
  // A fighter who fell at the round limit lies in the middle, away from his place.
  figureOf(unit)?.setPos(...unit._pos);
  unit.updateHeroBloodView(unit.getHp(), unit._powerBar);
  screen.updateDataView();
  // The bar shows the fighter's buffs, but a blow at the whole side may have killed a unit that still waited.
  const isFighter = screen._typeModel.getViewControl()?.ownFighter(unit) === unit;
  screen.updateBuffViewList(unit, isFighter);
  unit.playSkelAnim(0, ActionName.comeback, false);
}
