import { Entity } from '../../framework/ecs/Entity';
import type { EntityView } from '../../framework/ecs/EntityView';
import { Weapon } from '../../items/builders';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { weaponHelper } from './WeaponHelper';
import type { WeaponNameUI } from './widgets/WeaponNameUI';

/** The part that all tabs of the weapon screen share. */
interface WeaponTabView extends EntityView {
  wpNameUI: WeaponNameUI;
}

/** A tab of the weapon screen; the screen can switch it to another weapon. */
export abstract class WeaponTab<V extends WeaponTabView = WeaponTabView> extends Entity<V, number> {
  override isOcclusion = false;
  protected _wpId = -1;

  override onEnable(): void {
    this.onRefreshView(this.param);
  }

  onRefreshView(wpId: number): void {
    this._wpId = wpId;
    this.param = wpId;
    weaponHelper.render.onRenderName(this.view.wpNameUI, wpId);
    this._onRefreshView();
  }

  /** Draws all that the tab itself shows. */
  protected abstract _onRefreshView(): void;

  /** Whether another weapon may be shown now. */
  canArrow(): boolean {
    return true;
  }

  onTabSwitchEnter(): void {}
  onTabSwitchExit(): void {}

  protected onRenderWeaponItem(item: AssetDefaultComp): void {
    weaponHelper.render.onRenderLarge(item, Weapon.genEidO(this._wpId));
  }
}
