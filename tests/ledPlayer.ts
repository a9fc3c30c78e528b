import { type Lesson, lessons } from '../content/lessons';
import type { SceneNode } from '../src/engine';
import type { GuideFingerEntity } from '../src/features/guide/screens/GuideFingerEntity';
import { boardNow, playBoard } from './board';
import { type Game, isShown, texts } from './play';

/** The nodes that the tutorial's hands point at. */
export function pointedAt(game: Game): SceneNode[] {
  const layers = game.hub.netLoad?.parent?.parent?.children ?? [];
  const shown = layers.flatMap(({ children = [] }) => children);
  const hands = shown.filter(({ csSign, active }) => csSign === 'GuideFingerEntity' && active);
  return hands.flatMap((hand) => (hand as GuideFingerEntity).param.targetNode ?? []);
}

/** The names of everything that the tutorial points at, in order. A lesson's banner comes before its steps. */
export const shownThings = (
  those: readonly Lesson[] = lessons,
): readonly { name: string; opens?: string }[] =>
  those.flatMap(({ news, steps }) => [
    ...(news ? [{ name: 'goto' }] : []),
    ...steps.map(({ tap, opens }) => ({ name: tap.at(-1)!, opens })),
  ]);

/** Does what a player does without guidance: ends a fight, closes a window, or starts the next pass. */
export async function goOn(game: Game, lastPass: number): Promise<void> {
  if (isShown('guidePlot')) await game.tap('clickAny');
  // A lesson may be about to begin and get the touch.
  else if (isShown('leftBt')) await game.press('leftBt');
  // The window may already be closing.
  else if (texts().includes('步数用完')) await game.press('btn');
  else if (game.top() === 'DuelView') {
    await game.pass(3000);
    if ((boardNow()?.xcontrol.step ?? 0) > 0) await playBoard();
  } else if (game.screens().length > 1) {
    const way = ['close', 'confirm'].find(isShown);
    // Windows without a button are closed by a tap beside them.
    if (way) await game.tap(way);
    else game.screens().at(-1)!.dispose();
  } else if (game.top() !== 'MLineMainEntity') await game.tap('btnMLine');
  else {
    const next = `pointLevel${lastPass % 10 === 9 ? lastPass + 92 : lastPass + 1}`;
    // The way into a new chapter takes a while.
    if (!isShown(next)) return;
    await game.tap(next);
    await game.pass(1000);
    // The pass may not have opened its window yet.
    if (isShown('btFight')) await game.press('btFight');
    await game.pass(3000);
  }
}
