import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { Bundle } from '../../../engine/bundles';
import { BindIdArray, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../../framework/ecs/isGone';
import type { Message } from '../../../framework/ecs/Message';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { closesWithStone } from '../wear/closesWithStone';
import { HeroStoneInfoEntity, type StoneEntry } from '../wear/HeroStoneInfoEntity';

/** The tip of an owned stone. */
@BindSys(SysDefine.StoneInfoTipsEntity)
@closesWithStone((screen: StoneInfoTipsEntity) => [screen.param.stid])
@regClassNameSign('StoneInfoTipsEntity')
export class StoneInfoTipsEntity extends Entity<never, StoneEntry> {
  override prefabPath = PathDefine.stoneHead.itemView.showStoneInfoView_prefab;
  private panel: HeroStoneInfoEntity | null | undefined;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.sysstone.head, Bundle);
  }

  /** Another stone may be looked at while the tip is still open below. */
  override takeParam(param: StoneEntry): void {
    super.takeParam(param);
    this.panel?.updateData(param);
  }

  override onInit(): void {
    void this.show();
  }

  private async show(): Promise<void> {
    const place = this.node.find('parent')!.find('stoneInfoNode1')!;
    this.panel = await SceneMgr.inst.activeEnv?.addEntityToParent(
      HeroStoneInfoEntity,
      this.param,
      this,
      place,
    );
    if (!IS_ENTITY_NULL_OR_DESTROY(this)) this.panel?.updateBagBtnState();
  }

  @BindIdArray([PSC.stoneWear, PSC.stoneLevelup])
  protected _onChange({ code }: Message): void {
    if (code === 0) this.panel?.updateBagBtnState();
  }
}
