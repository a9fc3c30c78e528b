import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import { placeText } from '../../ui/helpers/Rank';

declare global {
  interface Components {
    'BraveTower/UIBraveRankNode': UIBraveRankNode;
  }
}

const { img } = PathDefine.uiHead.braveTower;
const MEDALS = [img.cm_icon_rank1_png, img.cm_icon_rank2_png, img.cm_icon_rank3_png];
/** A range of places that ends here or later includes all places after its first one. */
const ALL = 99_999;

/** A place in the ranking: a medal, or a number on a plate. */
@component('BraveTower/UIBraveRankNode')
export class UIBraveRankNode extends BaseComponent {
  bg!: SpriteLoader;
  rankText!: Label;

  updateRank(rank: number, isOwn: boolean): void {
    this.show(rank, placeText(rank), isOwn);
  }

  /** Shows a range of places. */
  updateRanks([first = 0, last = 0]: readonly number[]): void {
    const words = last >= ALL ? `${first}以上` : `${first}-${last}`;
    this.show(first === last ? first : 0, words, false);
  }

  private show(rank: number, words: string, isOwn: boolean): void {
    const medal = MEDALS[rank - 1];
    const plate = isOwn ? img.cm_frame_rank_04_png : img.cm_frame_rank_03_png;
    void this.bg.url(this, (medal ?? plate).spriteFrame);
    this.rankText.text = medal ? '' : words;
  }
}
