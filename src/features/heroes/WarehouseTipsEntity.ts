import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { UIWarehouseTips } from './UIWarehouseTips';

/** Tells the player that he has no room for another hero: he can give some back or buy more places. */
@BindSys(SysDefine.WarehouseTipsEntity)
@regClassNameSign('WarehouseTipsEntity')
export class WarehouseTipsEntity extends Entity<UIWarehouseTips> {
  override prefabPath = PathDefine.uiCommon.warehouseTips_prefab;

  override onInit(): void {
    this.view.btn1.node.on('click', () => {
      Global.open(SysDefine.HeroResolveTab);
      this.dispose();
    });
    this.view.btn2.node.on('click', () => Global.buyHeroGrid());
  }

  @BindId(PSC.buyHeroGrid)
  protected _onBought({ code }: Message): void {
    if (code === 0) this.dispose();
  }
}
