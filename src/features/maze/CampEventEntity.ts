import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { Button, Label, type SceneNode } from '../../engine';
import { convertPower } from '../../framework/common/shortNumbers';
import { Strings } from '../../framework/common/Strings';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetComp6 } from '../../items/AssetComp6';
import { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { GameModel } from '../../models/GameModel';
import type { Rec } from '../../net/schema/fields';
import type { CampEventUI } from './CampEventUI';
import type { MazeEventParam } from './MazeDefine';
import { MazeHelper } from './MazeHelper';

/** The player chooses one of three heroes, who joins for the rest of the maze. */
@BindSys(SysDefine.CampEventUI)
@regClassNameSign('CampEventEntity')
export class CampEventEntity extends Entity<CampEventUI, MazeEventParam<readonly Rec<'HeroBrief'>[]>> {
  override prefabPath = PathDefine.campEventUI;

  private dSelIndex = -1;
  private heroItems: SceneNode[] = [];
  private isSent = false;

  override onInit(): void {
    const { heroItem1, heroItem2, heroItem3, btnCheck } = this.view;
    this.heroItems = [heroItem1, heroItem2, heroItem3];
    this.heroItems.forEach((node, i) => {
      const hero = this.param.eventData[i];
      node.active = hero !== undefined;
      if (!hero) return;
      MazeHelper.inst.renderHeroItem(node, hero);
      const power = node.find('cm_di_01/powerLb')!.getComponent(Label)!;
      power.text = convertPower(MazeHelper.inst.powerOf(hero));
      node.on('click', () => this.select(i));
    });
    btnCheck.node.on('click', () => void this.confirm());
  }

  private select(index: number): void {
    this.dSelIndex = index;
    this.heroItems.forEach((node, i) => {
      const item = node.find('bg/assetItem')!.getComponent(AssetDefaultComp)!;
      const mark = item.getComp(AssetComp6) ?? item.registComp(AssetComp6);
      if (mark) mark.node.active = i === index;
      node.getComponent(Button)!.interactable = i !== index;
    });
  }

  private async confirm(): Promise<void> {
    if (this.dSelIndex < 0) return Global.showTipId(Strings.s2200036);
    if (this.isSent) return;
    this.isSent = true;
    const { coordinate } = this.param;
    const { MMaze } = GameModel.inst;
    await MMaze.sendMaze1Step(coordinate);
    await MMaze.sendMaze2Step(coordinate, this.dSelIndex);
    this.dispose();
  }

  /** The server has sent another maze: this event no longer exists. */
  @BindId(PSC.MazeInfo)
  protected onRecvMazeInfo({ code }: Message): void {
    if (code === 0) this.dispose();
  }
}
