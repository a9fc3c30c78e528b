import { component, type Label, type Sprite } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { getRankUrl, placeText } from '../../../ui/helpers/Rank';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakRankNo': UIArenaPeakRankNo;
  }
}

const LAST_MEDAL = 3;

/** A place in a ranking: a medal, a number, or a text that the player has none. */
@component('arenaPeak/UIArenaPeakRankNo')
export class UIArenaPeakRankNo extends BaseComponent {
  rankIcon!: Sprite;
  rankNum!: Label;

  updateData(rank: number): void {
    const hasMedal = rank >= 1 && rank <= LAST_MEDAL;
    this.rankIcon.node.active = hasMedal;
    this.rankNum.node.active = !hasMedal;
    if (hasMedal) void this.rankIcon.url(this, getRankUrl(rank));
    else this.rankNum.text = placeText(rank);
  }
}
