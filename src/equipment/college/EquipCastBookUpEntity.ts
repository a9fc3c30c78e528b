import { ASSET } from '../../base/ASSET';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import type { Asset, CollegeItemRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { Button, type SceneNode } from '../../engine';
import { LOG } from '../../base/LOG';
import { copyFirst, recoverUseNode } from '../../framework/common/reuse';
import { convertCount } from '../../framework/common/shortNumbers';
import { Strings } from '../../framework/common/Strings';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import type { Message } from '../../framework/ecs/Message';
import { isEnoughArray } from '../../framework/helpers/Expend';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetComp19 } from '../../items/AssetComp19';
import { AssetDefaultComp } from '../../items/AssetDefaultComp';
import {
  AssetHelp,
  assetStandardCombine,
  genAssetInfo,
  onClickTipAsset,
  renderAsset,
} from '../../items/AssetHelper';
import { multiAssetDatas } from '../../items/BagHelper';
import { setCostNodeByStandarAsset } from '../../items/CostItemComp';
import { GameModel } from '../../models/GameModel';
import './EquipCastBookUpView';
import type { EquipCastBookUpView } from './EquipCastBookUpView';

/** Better than the first of their chain. */
const TARGETS = [2, 3, 4, 5, 7, 8, 9, 10, 12, 13, 14, 15, 17, 18, 19, 20];

/** What a note is made of stands in the row of the one before it. */
const sourceOf = (target: number): CollegeItemRow | undefined =>
  RefDataMgr.inst.getRefDic(Ref.collegeItem)?.get(target - 1);

/** Several notes of a kind become a better one. */
@BindSys(SysDefine.EquipCastBookUp)
@regClassNameSign('EquipCastBookUpEntity')
@regInterfaceSign('IS_IBind')
export class EquipCastBookUpEntity extends Entity<EquipCastBookUpView> {
  override prefabPath = PathDefine.uiHead.equipCast.equipCastBookUp_prefab;
  override isOcclusion = false;
  private target = 0;
  private source!: CollegeItemRow;
  private costs: Asset[] = [];

  override onInit(): void {
    const { view } = this;
    view.selectNum.onNumChange = () => this.#showPrice();
    view.confirmBtn.node.on('click', () => this.#compose());
  }

  override onEnable(): void {
    this.#select(TARGETS[0]!);
  }

  onTabSwitchEnter(): void {}
  onTabSwitchExit(): void {}

  get #held(): number {
    return AssetHelp.getAssetHas(ASSET.equipNote, this.source.sub_id, 1);
  }

  #select(target: number): void {
    const source = sourceOf(target);
    if (!source) return LOG.E(`${target} 配置异常`);
    this.target = target;
    this.source = source;
    const { noteUpgradeNum } = source;
    const most = noteUpgradeNum > 0 ? Math.floor(this.#held / noteUpgradeNum) : 0;
    this.view.selectNum.setBorder(0, most);
    this.view.selectNum.num = Math.min(1, most);
    this.#show();
  }

  #show(): void {
    const { view, source } = this;
    show(view.curAsset, source.sub_id);
    show(view.nextAsset, this.target);
    view.numLb.text = `${convertCount(this.#held)}/${convertCount(source.noteUpgradeNum)}`;
    this.#showPrice();
    recoverUseNode(view.layout, TARGETS.length, (row, i) => this.#drawTarget(row, i), copyFirst(view.layout));
  }

  #drawTarget(row: SceneNode, i: number): void {
    const target = TARGETS[i]!;
    const item = row.getComponent(AssetDefaultComp)!;
    renderAsset(item, genAssetInfo(ASSET.equipNote, target, 1));
    const mark = item.getComp(AssetComp19) ?? item.registComp(AssetComp19);
    if (mark) mark.node.active = target === this.target;
    if (!row.getComponent(Button)) row.addComponent(Button);
    row.off('click');
    row.on('click', () => this.#select(target));
  }

  #showPrice(): void {
    const { num } = this.view.selectNum;
    this.costs = assetStandardCombine(...multiAssetDatas(this.source.noteUpgradeCost, num));
    setCostNodeByStandarAsset(this.view.costLayout, this.costs);
  }

  #compose(): void {
    const { num } = this.view.selectNum;
    if (num === 0) return;
    if (!isEnoughArray(this.costs)) return Global.showTipId(Strings.s200382);
    void GameModel.inst.MEquipCast.sendCastCompose(this.source.sub_id, num);
  }

  @BindId(PSC.CastCompose)
  protected _recvMsg({ code }: Message): void {
    if (code === 0) this.#show();
  }
}

function show(item: AssetDefaultComp, note: number): void {
  const info = genAssetInfo(ASSET.equipNote, note, 1);
  renderAsset(item, info);
  onClickTipAsset(item, info);
}
