import { PSC } from '../base/PSC';
import { component, isValid, type SceneNode } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { BindIdArray } from '../framework/ecs/Bind';
import type { Listener } from '../framework/ecs/Event';
import { managers } from '../framework/managers';

declare global {
  interface Components {
    BelongingsComp: BelongingsComp;
  }
}

/** Tells whoever writes on its node when the player owns more or less than before. */
@component('BelongingsComp')
export class BelongingsComp extends BaseComponent implements Listener {
  readonly active = true;
  private recount: (() => void) | null = null;

  get destroyed(): boolean {
    return !isValid(this);
  }

  follow(recount: () => void): void {
    const isNew = this.recount === null;
    this.recount = recount;
    if (isNew) managers.GameMgr.inst.bindTarget(this);
  }

  @BindIdArray([PSC.pushAsset, PSC.getWallet])
  protected _onChange(): void {
    this.recount?.();
  }

  override onDestroy(): void {
    super.onDestroy();
    managers.GameMgr.inst.bindIder?._clearUnActive(this);
  }
}

/** Of a node only the last one counts. */
export function followBelongings(node: SceneNode, recount: () => void): void {
  (node.getComponent(BelongingsComp) ?? node.addComponent(BelongingsComp)).follow(recount);
}
