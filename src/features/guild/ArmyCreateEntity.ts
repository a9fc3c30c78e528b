import { ArmyJoinType } from '../../base/Define';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { Prefab } from '../../engine';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { ArmyCreateView } from './ArmyCreateView';
import { ArmyHelper } from './ArmyHelper';

/** Creates a guild: the player chooses its name, its flag and who may join. */
@BindSys(SysDefine.ArmyCreate)
@regClassNameSign('ArmyCreateEntity')
export class ArmyCreateEntity extends Entity<ArmyCreateView> {
  override prefabPath = PathDefine.uiHead.army.armyCreate_prefab;
  private name = '';
  private joinType = ArmyJoinType.AUTO;
  private joinLv = 0;
  private flagIndex = 0;
  private isAsking = false;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.army.armySign_prefab, Prefab);
  }

  override onInit(): void {
    const { settingLayout: layout, costItem, btn } = this.view;
    layout.onNameEditBoxEnd = (text) => (this.name = text);
    layout.onJoinTypeSelected = (joinType) => (this.joinType = joinType);
    layout.onJoinLvChange = (level) => (this.joinLv = level);
    layout.onFlagSelected = (index) => (this.flagIndex = index);
    layout.openNameEb(true);
    costItem.updateAsset(ArmyHelper.getCreateCost());
    layout.setJoinType(ArmyJoinType.AUTO);
    layout.setJoinLv();
    layout.setFlag(1);
    btn.node.on('click', () => void this.create());
  }

  private async create(): Promise<void> {
    const { name, joinType, joinLv, flagIndex } = this;
    if (!name.trim()) return Global.showTip('设置军团名称');
    // The filter may still be checking the name.
    if (this.isAsking) return;
    this.isAsking = true;
    await GameModel.inst.MArmy.sendCreateArmy(name, joinType, joinLv, flagIndex + 1).finally(
      () => (this.isAsking = false),
    );
  }

  /** Closes also when another guild has accepted the player meanwhile. */
  @BindIdArray([PSC.CreateArmy, PSC.PushArmyInfo])
  protected _onCreated({ code }: Message): void {
    if (code === 0) this.dispose();
  }
}
