import {
  ClipPlayer,
  type ClipState,
  Component,
  component,
  isValid,
  Prefab,
  type SceneNode,
  SceneNode as Node,
} from '../../engine';
import type { LoadOwner } from '../../framework/managers';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { UNLOADUSER } from '../../framework/loader/LoadUser';
import { DuelTimeScale } from '../engine/defs/DuelDefine';

declare global {
  interface Components {
    DuelNodeLoads: DuelNodeLoads;
  }
}

/** Releases what the node has loaded when the node is destroyed, alone or with the screen. */
@component('DuelNodeLoads')
export class DuelNodeLoads extends Component {
  override onDestroy(): void {
    UNLOADUSER(this.node as DuelBaseNode);
  }
}

/** A short-lived node above a fight. It shows one prefab and may load pictures of its own. */
export class DuelBaseNode extends Node implements LoadOwner {
  loadInterruptSign = false;
  resInfoArr?: LoadOwner['resInfoArr'];
  resLoadingMap?: LoadOwner['resLoadingMap'];
  /** Null if the prefab is not loaded: then nothing is shown, and everything else goes on. */
  readonly _prefabNode: SceneNode | null;

  constructor(prefab: string) {
    super();
    this.addComponent(DuelNodeLoads);
    this._prefabNode = LoadMgr.inst.get(prefab, Prefab)?.instantiate() ?? null;
    if (this._prefabNode) this.addChild(this._prefabNode);
  }

  /** Plays a clip of the prefab, by default its default clip. Always resolves. */
  async play(clip?: string): Promise<void> {
    const player = this._prefabNode?.getComponent(ClipPlayer);
    if (!player) return;
    player.play(clip);
    const state = player.state(clip);
    if (state) this.setAniTimeScale(state);
    await player.done;
  }

  /** Lets a clip run faster when the player speeds up the battle. Subclasses override this for clips that never do. */
  setAniTimeScale(state: ClipState): void {
    state.speed = DuelTimeScale;
  }

  /** Whether the node still exists; to be checked after every `await` */
  get isLeft(): boolean {
    return isValid(this);
  }
}
