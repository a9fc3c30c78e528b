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

/** Calls back when the player's possessions have changed. */
@component('BelongingsComp')
export class BelongingsComp extends BaseComponent implements Listener {
  readonly active = true;
  private recount: (() => void) | null = null;

  get destroyed(): boolean {
    return !isValid(this);
  }

  follow(recount: () => void): void {
    this.recount = recount;
  }

  /** A node that was never shown hears nothing, so it is counted anew when it first appears. */
  override onLoad(): void {
    managers.GameMgr.inst.bindTarget(this);
    this.recount?.();
  }

  @BindIdArray([PSC.pushAsset, PSC.getWallet])
  protected _onChange(): void {
    this.recount?.();
  }

  override onDestroy(): void {
    super.onDestroy();
    managers.GameMgr.inst.bindIder._clearUnActive(this);
  }
}

/**
 * Calls `recount` whenever the player's possessions change. Each node has only one such callback; a new one replaces
 * it.
 */
export function followBelongings(node: SceneNode, recount: () => void): void {
  (node.getComponent(BelongingsComp) ?? node.addComponent(BelongingsComp)).follow(recount);
}
