import { ASSET } from '../base/ASSET';
import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import type { SceneNode } from '../engine';
import { Strings } from '../framework/common/Strings';
import { BindIdArray, BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { regInterfaceSign } from '../framework/ecs/interfaceSigns';
import type { Message } from '../framework/ecs/Message';
import { GameMgr } from '../framework/hub/GameMgr';
import { Global } from '../framework/hub/Global';
import { PathDefine } from '../framework/loader/PathDefine';
import { ST } from '../items/AssetClickTip';
import { AssetDefaultComp } from '../items/AssetDefaultComp';
import { genAssetInfo, renderAsset } from '../items/AssetHelper';
import { AssetRender } from '../items/AssetRender';
import { Weapon } from '../items/builders';
import { GameModel } from '../models/GameModel';
import { Red } from '../navigation/Red';
import { RedNodeComp } from '../navigation/RedNodeComp';
import { UtilUI } from '../ui/composite/UtilUI';
import { SpriteLoader } from '../ui/display/SpriteLoader';
import { StateView } from '../ui/display/StateView';
import { weaponHelper } from '../weapons/WeaponHelper';
import { EQUIP_TYPES, EquipState, type EquipType } from './EquipDefine';
import './HeroInfoEquipTabUI';
import type { HeroInfoEquipTabUI } from './HeroInfoEquipTabUI';

interface Param {
  heros: readonly { eid: number }[];
  index?: number;
}

const EMPTY = 1;
const WORN = 2;
const LOCKED = 0;

const open = (sysId: number, param: unknown) => void GameMgr.inst.sendMsgToCreater(sysId, param);

/** What a hero wears. */
@BindSys(SysDefine.HeroInfoEqTab)
@regClassNameSign('HeroInfoEquipTab')
@regInterfaceSign('IS_IBind')
export class HeroInfoEquipTab extends Entity<HeroInfoEquipTabUI, Param> {
  override prefabPath = PathDefine.heroInfoEquipTab;
  override isOcclusion = false;
  #eid = 0;
  #worn: readonly number[] = [];

  override onInit(): void {
    const { view, param } = this;
    this.#eid = param.heros[param.index ?? 0]?.eid ?? 0;
    this.#slots.forEach((slot, i) => slot.on('click', () => this.#tapSlot(EQUIP_TYPES[i]!)));
    view.btnLoad.node.on('click', () => this.#wearBest());
    view.btnUnload.node.on('click', () => this.#takeOff());
    view.nodeArtifact.on('click', () => this.#tapWeapon());
    this.updateView();
  }

  onTabSwitchEnter(): void {}
  onTabSwitchExit(): void {}

  /** Another hero of the same page. */
  heroIdxChange(eid: number): void {
    this.#eid = eid;
    this.updateView();
  }

  updateView(): void {
    this.#showEquipment();
    this.#showWeapon();
    this.#showReds();
  }

  get #slots(): readonly SceneNode[] {
    const { slotHushou, slotWuqi, slotXiezi, slotYifu } = this.view;
    return [slotHushou, slotWuqi, slotXiezi, slotYifu];
  }

  #showEquipment(): void {
    this.#worn = GameModel.inst.MEqWear.getHeroEqsByEid(this.#eid);
    this.#slots.forEach((slot, i) => {
      const id = this.#worn[i] ?? 0;
      slot.getComponent(StateView)!.CurState = id > 0 ? WORN : EMPTY;
      if (id > 0)
        renderAsset(slot.find('assetItem')!.getComponent(AssetDefaultComp), genAssetInfo(ASSET.equip, id, 1));
    });
  }

  #showWeapon(): void {
    const { MWeapon, MHeroContract } = GameModel.inst;
    const { view } = this;
    const state = view.nodeArtifact.getComponent(StateView)!;
    view.v_node_limitTime.active = false;
    view.v_node_limitTag.active = false;
    const weapon = MWeapon.getWeaponOpen(this.#eid);
    const info = weapon > 0 ? Weapon.genEidO(weapon) : undefined;
    if (info) {
      state.CurState = WORN;
      AssetRender.Weapon.renderInEquip(view.weaponAsset, info);
      this.#showGround(info.quality);
      const end = MWeapon.isTimeoutWeapon(weapon) ? MWeapon.getWeaponTime(weapon) : 0;
      view.v_node_limitTime.active = end > 0;
      if (end > 0) UtilUI.setCountDownComp(view.v_cdc_limitTime, UtilUI.getLeaveTime(end), () => {});
      return;
    }
    const isLocked = weapon === -1 || weapon === -2 || MHeroContract.isQyHeroEid(this.#eid);
    state.CurState = isLocked ? LOCKED : EMPTY;
    this.#showGround(0);
  }

  #showGround(quality: number): void {
    void this.view.nodeArtifact.getComponent(SpriteLoader)?.url(this, Weapon.getQualityDiOUrl(quality));
  }

  #showReds(): void {
    const eid = this.#eid;
    this.view.equipReds.forEach((dots, i) => {
      const place = [eid, i + 1];
      const dot = (name: string) => dots.find(name)!.getComponent(RedNodeComp)!;
      dot('inRangeRed').setRedFormatName(Red.keys['heroInfoEquipGrid{0}{1}'], ...place);
      dot('noInRangeRed').setRedFormatName(Red.keys['heroInfoEquipGridNoRange{0}{1}'], ...place);
    });
    this.view.inRangeWeaponRed.setRedFormatName(Red.keys['heroWeapon{0}'], eid);
    this.view.noRangeWeaponRed.setRedFormatName(Red.keys['heroWeaponNoRange{0}'], eid);
  }

  #tapSlot(type: EquipType): void {
    const id = this.#worn[type - 1] ?? 0;
    if (id > 0) open(SysDefine.EquipInfo, [this.#eid, id, EquipState.Operate]);
    else open(SysDefine.EquipList, [this.#eid, type]);
  }

  /** The best piece for each place, and the best weapon. */
  #wearBest(): void {
    const { MEquip, MWeapon } = GameModel.inst;
    MWeapon.sendAutoWearWeapon(this.#eid);
    const eqs = EQUIP_TYPES.flatMap((type, i) => {
      const worn = this.#worn[i] ?? 0;
      const best = MEquip.getCanEquipListToDress(type, worn)[0];
      return best && best.subId !== worn ? [best.subId] : [];
    });
    if (eqs.length > 0) void MEquip.sendEquipOneWear(this.#eid, eqs);
  }

  #takeOff(): void {
    const { MEquip, MWeapon } = GameModel.inst;
    MWeapon.sendAutoUnWearWeapon(this.#eid);
    if (this.#worn.some((id) => id > 0)) void MEquip.sendEquipOneOff(this.#eid);
  }

  #tapWeapon(): void {
    const { MWeapon, MHero, MHeroContract } = GameModel.inst;
    const heid = this.#eid;
    const isContract = MHeroContract.isQyHeroEid(heid);
    const weapon = weaponHelper.constant.isCanOpenWeaponByHeroEid(heid, !isContract);
    if (isContract) {
      const worn = weapon > 0 ? MWeapon.getWeaponProtery(weapon) : undefined;
      if (!worn) return Global.showTipId(Strings.s3192010);
      const { id, gr, lvs, wa, tsp } = worn;
      return open(SysDefine.WeaponTips, { ST: ST.none, eidORrid: id, gr, lvs, wa, tsp, heid });
    }
    if (weapon > 0) open(SysDefine.WeaponTips, { ST: ST.Wear, eidORrid: weapon, heid });
    else if (weapon === 0) open(SysDefine.WeaponList, heid);
    else if (weapon === -3)
      open(SysDefine.AccessTip, [ASSET.weapon, MWeapon.getWpIdByHeroId(MHero.getHeroId(heid)), 1]);
  }

  @BindIdArray([
    PSC.pushWeaponExpire,
    PSC.EquipOneCompose,
    PSC.EquipCompose,
    PSC.EquipOneWear,
    PSC.EquipOneOff,
    PSC.EquipWear,
    PSC.EquipOff,
  ])
  protected _onEquipment({ code }: Message): void {
    if (code !== 0) return;
    this.#showEquipment();
    this.#showWeapon();
  }

  @BindIdArray([PSC.weaponUpgrade, PSC.weaponWear, PSC.weaponLevelup])
  protected _onWeapon({ code }: Message): void {
    if (code === 0) this.#showWeapon();
  }
}
