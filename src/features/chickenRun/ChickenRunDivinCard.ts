import { type ClipPlayer, component, type Label } from '../../engine';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { StateView } from '../../ui/display/StateView';
import { ChickenRunHelper } from './ChickenRunHelper';

declare global {
  interface Components {
    ChickenRunDivinCard: ChickenRunDivinCard;
  }
}

const DOWN = 0;
const UP = 1;

/** One of the three cards, face down until it is turned. */
@component('ChickenRunDivinCard')
export class ChickenRunDivinCard extends BaseComponent {
  ani!: ClipPlayer;
  state!: StateView;
  titleLb!: Label;
  decLb!: Label;
  private _aid = 0;
  private _divinId: number | undefined;

  setDivinId(aid: number, id: number | undefined, isTurning = false): void {
    this._aid = aid;
    this._divinId = id;
    if (isTurning) this.ani.play();
    else this.show();
  }

  /** Called by the clip at half time, when the card is seen edge-on and can change its face. */
  _onFlip(): void {
    this.show();
  }

  private show(): void {
    const { _divinId: id } = this;
    this.state.CurState = id === undefined ? DOWN : UP;
    const row = id === undefined ? undefined : ChickenRunHelper.getBuffCfg(this._aid, id);
    this.titleLb.text = row ? TextLanguage.getText(row.name) : '';
    this.decLb.text = row ? TextLanguage.getText(row.des) : '';
  }
}
