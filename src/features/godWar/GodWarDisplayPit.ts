import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { PlayerIntro } from '../player/ModelPlayerInfo';
import type { PlayerLookParm } from '../player/PlayerLookParm';
import type { StateView } from '../../ui/display/StateView';
import { drawHead } from './drawHead';

declare global {
  interface Components {
    GodWarDisplayPit: GodWarDisplayPit;
  }
}

const RANKS = [2, 4, 8, 16];

/** One of the best players behind the champion. */
@component('GodWarDisplayPit')
export class GodWarDisplayPit extends BaseComponent {
  /** One state for each rank. */
  state!: StateView;
  head!: AssetDefaultComp;
  nameLb!: Label;
  snAddLb!: Label;

  /** Without an intro the place stays empty. */
  updateView(intro: PlayerIntro | undefined, rank: number, look: PlayerLookParm, showsServer: boolean): void {
    this.head.node.active = intro !== undefined;
    if (intro) drawHead(this.head, intro, look);
    this.nameLb.text = intro?.name ?? '';
    this.snAddLb.text = (showsServer && intro?.snAddr) || '';
    const state = RANKS.indexOf(rank);
    if (state >= 0) this.state.CurState = state;
  }
}
