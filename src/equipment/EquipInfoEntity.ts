import { ASSET } from '../base/ASSET';
import type { PKey } from '../base/PKey';
import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import { EquipUtil } from '../battle/engine/formulas/EquipUtil';
import { PowerFormula } from '../battle/engine/formulas/PowerFormula';
import { Color } from '../engine';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { BindIdArray, BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { regInterfaceSign } from '../framework/ecs/interfaceSigns';
import type { Message } from '../framework/ecs/Message';
import { LQualityColor } from '../framework/hub/GameDefine';
import { GameMgr } from '../framework/hub/GameMgr';
import { PathDefine } from '../framework/loader/PathDefine';
import { genAssetInfo, renderAsset } from '../items/AssetHelper';
import { GameModel } from '../models/GameModel';
import { EquipState } from './EquipDefine';
import './EquipInfoUI';
import type { EquipInfoUI, Property } from './EquipInfoUI';

type Param = readonly [eid: number, equipId: number, state: EquipState];

const open = (sysId: number, param: unknown) => void GameMgr.inst.sendMsgToCreater(sysId, param);

/** One piece: what it gives, and what can be done with it where it was opened. */
@BindSys(SysDefine.EquipInfo)
@regClassNameSign('EquipInfoEntity')
@regInterfaceSign('IS_IBind')
export class EquipInfoEntity extends Entity<EquipInfoUI, Param> {
  override prefabPath = PathDefine.equipInfo;
  #shown?: Param;

  override onInit(): void {
    const { view } = this;
    view.btnSell.node.on('click', () => this.#sell());
    view.btnDress.node.on('click', () => {
      const [eid, id] = this.param;
      void GameModel.inst.MEquip.sendEquipWear(eid, id);
    });
    view.btnUnload.node.on('click', () => {
      const [eid, id] = this.param;
      void GameModel.inst.MEquip.sendEquipOff(eid, id);
      this.dispose();
    });
    view.btnInstead.node.on('click', () => open(SysDefine.EquipList, [this.param[0], this.#row.type]));
    view.btnHeC.node.on('click', () => {
      const { upgradeId, type } = this.#row;
      open(SysDefine.S14, [upgradeId || -1, type]);
      this.dispose();
    });
    this.#show();
  }

  override onEnable(): void {
    if (this.#shown && this.param.some((value, i) => value !== this.#shown![i])) this.#show();
  }

  get #row() {
    return GameModel.inst.MEquip.getEquipCfgInfo(this.param[1])!;
  }

  #show(): void {
    this.#shown = this.param;
    const { view } = this;
    const [, id, state] = this.param;
    const row = this.#row;
    const buttons = [
      [view.btnDress, EquipState.Dress],
      [view.btnHeC, EquipState.Bag],
      [view.btnSell, EquipState.Bag],
      [view.btnInstead, EquipState.Operate],
      [view.btnUnload, EquipState.Operate],
    ] as const;
    for (const [button, where] of buttons) button.node.active = where === state;
    renderAsset(view.item, genAssetInfo(ASSET.equip, id, 1));
    view.labelName.text = TextLanguage.getText(row.name);
    view.labelName.color = Color.parse(LQualityColor[row.color] ?? '#FFFFFF');
    view.labelDesc.text = TextLanguage.getText(row.descript);
    const values = EquipUtil.getEquipBaseProperty(id);
    view.lbPower.text = TextLanguage.getText(Strings.s2260055) + PowerFormula.CalcEquipPower(values);
    const properties = values.flatMap((value, key): Property[] => (value >= 1 ? [[key as PKey, value]] : []));
    view.showProperties(properties);
  }

  #sell(): void {
    const [, id] = this.param;
    const resInfo = genAssetInfo(ASSET.equip, id, GameModel.inst.MEquip.getFreeCountByEid(id));
    open(SysDefine.AssetAction, { saleAndGetReward: this.#row.sell[0], costRate: 1, resInfo });
  }

  @BindIdArray([PSC.EquipWear, PSC.saleEquip])
  protected _onDone({ code }: Message): void {
    if (code === 0) this.dispose();
  }
}
