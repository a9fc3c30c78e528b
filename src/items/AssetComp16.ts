import { component, SpriteFrame } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { managers } from '../framework/managers';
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
  onRender(path = '', card = false, isHead = false): void {
    this.stateView.CurState = card ? 1 : isHead ? 2 : 0;
    // Somebody else's picture goes at once: the new one may take a while. What is there already comes in the same frame.
    this.spLoader.targetSpFrame = managers.LoadMgr.inst.get(path, SpriteFrame);
    void this.spLoader.url(this, path);
  }

  /** The head of a player. */
  showPlayer(path: string): void {
    this.onRender(path);
    this.stateView.CurState = 3;
  }
}
