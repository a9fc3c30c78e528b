import { ClipPlayer, type ClipState, type SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { WindowMgr } from '../../launcher/view/WindowMgr';
import { effectPath } from '../battleResources';
import { BattleMode } from '../engine/defs/DuelEnums';
import { DuelBaseNode } from '../figures/DuelBaseNode';
import { DuelNodePool } from '../figures/DuelNodePool';

const KEY = 'DuelPvpYanWuTxView';
const CLIP = 'str_zhanzhengyanwu';

/** Says that the battle is decided without being fought to its end. */
@regClassNameSign(KEY)
export class DuelPvpYanWuTxView extends DuelBaseNode {
  private done: (() => void) | null = null;

  constructor() {
    super(effectPath(CLIP));
    this.setSize(WindowMgr.viewPortWidth, WindowMgr.viewPortHeight);
  }

  /** Calls `done` exactly once; in PvE already when the picture covers the screen the most. */
  static create(parent: SceneNode, battleMode: BattleMode, done: () => void): DuelPvpYanWuTxView {
    const banner = DuelNodePool.take(KEY, () => new DuelPvpYanWuTxView());
    const isPvp = battleMode === BattleMode.pvp;
    parent.addChild(banner);
    banner.done = done;
    banner._prefabNode?.getComponent(ClipPlayer)?.handle('removeView', () => banner.touchFunc());
    void banner.play(isPvp ? CLIP : `${CLIP}_1`).then(() => {
      banner.touchFunc();
      DuelNodePool.add_obj_to_pool(KEY, banner);
    });
    return banner;
  }

  /** The PvE clip always takes the same time. */
  override setAniTimeScale(state: ClipState): void {
    if (state.clip.shortName === CLIP) super.setAniTimeScale(state);
  }

  protected touchFunc(): void {
    const { done } = this;
    this.done = null;
    done?.();
  }
}
