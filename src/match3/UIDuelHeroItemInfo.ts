import { component, type Label, type Sprite } from '../engine';
import { formats } from '../framework/common/format';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { PathDefine } from '../framework/loader/PathDefine';
import { getIconUrl } from '../items/builders/heroLooks';
import type { StateView } from '../ui/display/StateView';

declare global {
  interface Components {
    'xiaoXiao/UIDuelHeroItemInfo': UIDuelHeroItemInfo;
  }
}

/** Counts the heroes of one family that went to the fight, by quality. */
@component('xiaoXiao/UIDuelHeroItemInfo')
export class UIDuelHeroItemInfo extends BaseComponent {
  heroIcon!: Sprite;
  bg: Sprite[] = [];
  /** One label for each quality, from 1. */
  numTx: Label[] = [];
  state!: StateView;
  private _num = [0, 0, 0, 0, 0];

  initView(index: number, family: number): void {
    this.bg.forEach((ground, i) => {
      void ground.url(this, formats(PathDefine.showDuelheroBgQuality, index + 1, i + 1));
    });
    this.state.CurState = index;
    void this.heroIcon.url(this, getIconUrl(family, true));
    this._num = [0, 0, 0, 0, 0];
    for (const label of this.numTx) label.text = '0';
  }

  updateData(heroId: number, count = 1): void {
    const at = (heroId % 10) - 1;
    this._num[at] = (this._num[at] ?? 0) + count;
    const label = this.numTx[at];
    if (label) label.text = String(this._num[at]);
  }
}
