import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { Message } from '../../../framework/ecs/Message';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { HeroStoneInfoEntity, type StoneEntry } from './HeroStoneInfoEntity';

/** Shows a stone without any buttons, for example one of another player's hero. */
@BindSys(SysDefine.HeroShowStoneInfoEntity)
@regClassNameSign('HeroShowStoneInfoEntity')
export class HeroShowStoneInfoEntity extends Entity<never, StoneEntry> {
  override prefabPath = PathDefine.showStoneInfo;

  override onInit(): void {
    const place = this.node.find('infoNode')!.find('stoneInfoNode1')!;
    void SceneMgr.inst.activeEnv?.addEntityToParent(HeroStoneInfoEntity, this.param, this, place);
  }

  @BindId(PSC.stoneWear)
  protected onReciveStoneWear({ code }: Message): void {
    if (code === 0) this.dispose();
  }
}
