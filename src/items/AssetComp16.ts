import { component } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import type { StateView } from '../ui/display/StateView';
import type { SpriteLoader } from '../ui/display/SpriteLoader';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp16: AssetComp16;
  }
}

/** The icon, square or upright. */
@component('AssetComp16')
export class AssetComp16 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem16;

  spLoader!: SpriteLoader;
  stateView!: StateView;

  /** Heads of heroes fill the window of the frame. */
  onRender(path: string | undefined, card = false, isHead = false): void {
    this.stateView.CurState = card ? 1 : isHead ? 2 : 0;
    void this.spLoader.url(this, path ?? '');
  }

  /** The head of a player. */
  showPlayer(path: string): void {
    this.onRender(path);
    this.stateView.CurState = 3;
  }
}
