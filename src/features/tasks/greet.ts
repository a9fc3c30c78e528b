import type { AchieveLvRow } from '../../base/tables';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';

/** Above the figure's own loop. */
const TRACK = 1;
const STAND = 'stand';

/** The figure of a level does one of its tricks. */
export function greet(figure: SkeletonComponent, { randomAct }: AchieveLvRow): void {
  const act = randomAct[Math.floor(Math.random() * randomAct.length)];
  if (!act || !figure.setAnimation(TRACK, act, false)) return;
  figure.addAnimation(TRACK, STAND, true);
}
