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

/** Part of an item: the icon, square or upright. */
@component('AssetComp16')
export class AssetComp16 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem16;

  spLoader!: SpriteLoader;
  stateView!: StateView;

  /** Shows a picture: upright for cards, filling the frame for heroes' heads. */
  onRender(path = '', card = false, isHead = false): void {
    this.stateView.CurState = card ? 1 : isHead ? 2 : 0;
    // Removes the picture of the item shown here before, since the new one may take a while to load. A loaded picture
    // shows at once.
    this.spLoader.targetSpFrame = managers.LoadMgr.inst.get(path, SpriteFrame);
    void this.spLoader.url(this, path);
  }

  /** Shows the head of a player. */
  showPlayer(path: string): void {
    this.onRender(path);
    this.stateView.CurState = 3;
  }
}
