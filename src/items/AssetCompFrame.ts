import { component, Prefab, type SceneNode, type Sprite, Widget } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { managers } from '../framework/managers';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetCompFrame: AssetCompFrame;
  }
}

const COUNTED: ReadonlySet<number> = new Set([505, 506, 510, 516]);
const MOST = 24;
const FIVE = 5;
const OVERLAY = 'assetItem_frame116';
/** The share of an item's size that a frame's ornaments take at each edge. */
const EDGE = 0.2;
const SHARES = {
  isAbsoluteTop: false,
  isAbsoluteBottom: false,
  isAbsoluteLeft: false,
  isAbsoluteRight: false,
};

/** Part of an item: a player's frame. Some frames show how often the player has won them. */
@component('AssetCompFrame')
export class AssetCompFrame extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItemFrame;

  iconSp!: Sprite;

  setFrame(frameId: number, path: string, count = 0): void {
    void this.iconSp.url(this, path);
    for (const child of this.node.children) child.active = false;
    if (COUNTED.has(frameId)) this.showCount(Math.min(Math.max(count, 0), MOST));
  }

  /** Whether the ornaments stay inside the item, as in lists. Around a player's head they extend beyond it. */
  setInside(isInside: boolean): void {
    const edge = isInside ? EDGE : 0;
    Object.assign(this.node.getComponent(Widget)!, {
      ...SHARES,
      top: edge,
      bottom: edge,
      left: edge,
      right: edge,
    });
  }

  private showCount(count: number): void {
    const overlay = this.node.find(OVERLAY) ?? this.addOverlay();
    if (!overlay) return;
    overlay.active = true;
    const showFirst = (name: string, shown: number): void =>
      overlay.find(`scale/${name}`)?.children.forEach((mark, i) => (mark.active = i < shown));
    showFirst('mask', Math.floor(count / FIVE));
    showFirst('star_layout', count % FIVE);
  }

  private addOverlay(): SceneNode | undefined {
    const overlay = managers.LoadMgr.inst.get(PathDefine.assetFrame116, Prefab)?.instantiate();
    if (overlay) this.node.addChild(overlay);
    return overlay;
  }
}
