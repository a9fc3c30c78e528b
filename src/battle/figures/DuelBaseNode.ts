import {
  ClipPlayer,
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

/** Gives back what the node has loaded when it ends, by itself or with the screen. */
@component('DuelNodeLoads')
export class DuelNodeLoads extends Component {
  override onDestroy(): void {
    UNLOADUSER(this.node as DuelBaseNode);
  }
}

/** What comes and goes over a fight: a node with one prefab below it, which may load pictures of its own. */
export class DuelBaseNode extends Node implements LoadOwner {
  loadInterruptSign = false;
  resInfoArr?: LoadOwner['resInfoArr'];
  resLoadingMap?: LoadOwner['resLoadingMap'];
  /** Nothing when the prefab is not loaded: there is then nothing to see, and all else goes on. */
  readonly _prefabNode: SceneNode | null;

  constructor(prefab: string) {
    super();
    this.addComponent(DuelNodeLoads);
    this._prefabNode = LoadMgr.inst.get(prefab, Prefab)?.instantiate() ?? null;
    if (this._prefabNode) this.addChild(this._prefabNode);
  }

  /** Plays a clip of the prefab, the default one without a name. Ends in every case. */
  async play(clip?: string, speed = DuelTimeScale): Promise<void> {
    const player = this._prefabNode?.getComponent(ClipPlayer);
    if (!player) return;
    player.play(clip);
    const state = player.state(clip);
    if (state) state.speed = speed;
    await player.done;
  }

  /** Whether it can still be shown: ask after every wait. */
  get isLeft(): boolean {
    return isValid(this);
  }
}
