import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import type { CollegeItemRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { Color } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import type { Message } from '../../framework/ecs/Message';
import { GameMgr } from '../../framework/hub/GameMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetHelp, genAssetInfo, renderAsset } from '../../items/AssetHelper';
import { multiAssetDatas } from '../../items/BagHelper';
import { setCostNodeByStandarAsset } from '../../items/CostItemComp';
import { GameModel } from '../../models/GameModel';
import './EquipNoteFastUpView';
import type { EquipNoteFastUpView } from './EquipNoteFastUpView';

/** A note, and how many of it are wanted. */
type Param = readonly [kind: number, note: number, num: number];

const NEEDED = [Color.parse('#069529'), Color.parse('#FF1E00')] as const;
const WANTED = [Color.parse('#383737'), Color.parse('#FF1414')] as const;

/** Makes the notes that a course lacks. */
@BindSys(SysDefine.EquipCastFastBookUp)
@regClassNameSign('EquipNoteFastUpEntity')
@regInterfaceSign('IS_IBind')
export class EquipNoteFastUpEntity extends Entity<EquipNoteFastUpView, Param> {
  override prefabPath = PathDefine.uiHead.equipCast.equipNoteFastUp_prefab;
  private source!: CollegeItemRow;

  override onInit(): void {
    const { view, param } = this;
    const [kind, note] = param;
    this.source = RefDataMgr.inst.getRefDic(Ref.collegeItem)!.get(note - 1)!;
    renderAsset(view.curAsset, genAssetInfo(kind, note - 1, 0));
    renderAsset(view.nextAsset, genAssetInfo(kind, note, 0));
    view.selectNumComp.onNumChange = () => this.#show();
    view.upBtn.node.on('click', () => this.#compose());
  }

  override onEnter(): void {
    this.view.selectNumComp.num = 1;
    this.#show();
  }

  get #held(): number {
    return AssetHelp.getAssetHas(this.param[0], this.param[1] - 1, 1);
  }

  #show(): void {
    const { view, param, source } = this;
    const [, , wanted] = param;
    const { num } = view.selectNumComp;
    const [held, needed] = [this.#held, source.noteUpgradeNum * num];
    view.selectNumComp.setBorder(1, Math.max(1, Math.floor(held / Math.max(1, source.noteUpgradeNum))));
    view.curHasLb.text = String(held);
    view.curHasLb.color = NEEDED[held >= needed ? 0 : 1];
    view.curMaxLb.text = `/${needed}`;
    setCostNodeByStandarAsset(view.costLayout, multiAssetDatas(source.noteUpgradeCost, num));
    view.targetLayout.active = wanted > 0;
    const made = AssetHelp.getAssetHas(...param);
    view.targetDesLb.text = TextLanguage.getText(Strings.s2450039);
    view.targetCurLb.text = String(made);
    view.targetCurLb.color = WANTED[made >= wanted ? 0 : 1];
    view.targetMaxLb.text = `/${wanted}`;
  }

  #compose(): void {
    const { sub_id: note, noteUpgradeNum } = this.source;
    const { num } = this.view.selectNumComp;
    if (num === 0) return;
    if (this.#held < noteUpgradeNum * num)
      void GameMgr.inst.sendMsgToCreater(SysDefine.AccessTip, [this.param[0], note, 0]);
    else void GameModel.inst.MEquipCast.sendCastCompose(note, num);
  }

  @BindId(PSC.CastCompose)
  protected _recvMsg({ code }: Message): void {
    if (code === 0) this.#show();
  }
}
