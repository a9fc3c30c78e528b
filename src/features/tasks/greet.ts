import type { AchieveLvRow } from '../../base/tables';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';

/** Animation track above the figure's idle loop. */
const TRACK = 1;
const STAND = 'stand';

/** Plays a random animation of a level's figure, then its idle loop again. */
export function greet(figure: SkeletonComponent, { randomAct }: AchieveLvRow): void {
  const act = randomAct[Math.floor(Math.random() * randomAct.length)];
  if (!act || !figure.setAnimation(TRACK, act, false)) return;
  figure.addAnimation(TRACK, STAND, true);
}
