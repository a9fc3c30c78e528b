import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { getRankUrl, placesText } from '../helpers/Rank';
import type { SpriteLoader } from '../display/SpriteLoader';

declare global {
  interface Components {
    RankNumComp: RankNumComp;
  }
}

const LAST_MEDAL = 3;

/** A place in a ranking: a medal, a number, or a range of places. */
@component('RankNumComp')
export class RankNumComp extends BaseComponent {
  sp!: SpriteLoader;
  lb!: Label;

  updateNum(rank: number | readonly [from: number, to: number]): void {
    const [from, to] = typeof rank === 'number' ? [rank, rank] : rank;
    const isMedal = from === to && from <= LAST_MEDAL;
    this.sp.node.active = isMedal;
    this.lb.node.active = !isMedal;
    if (isMedal) void this.sp.url(this, getRankUrl(from));
    else this.lb.text = placesText(from, to);
  }
}
