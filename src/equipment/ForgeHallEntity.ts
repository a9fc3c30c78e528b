import { ASSET } from '../base/ASSET';
import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import type { Asset } from '../base/tables';
import { Button, Color, Prefab, type SceneNode, SelectMode } from '../engine';
import { convertCount } from '../framework/common/shortNumbers';
import { BindId, BindIdArray, BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { regInterfaceSign } from '../framework/ecs/interfaceSigns';
import type { Message } from '../framework/ecs/Message';
import { Global } from '../framework/hub/Global';
import { LoadMgr } from '../framework/loader/LoadMgr';
import { PathDefine } from '../framework/loader/PathDefine';
import type { AssetBaseComp } from '../items/AssetBaseComp';
import { AssetComp1 } from '../items/AssetComp1';
import { AssetComp19 } from '../items/AssetComp19';
import { AssetComp7 } from '../items/AssetComp7';
import { AssetDefaultComp, type AssetPart } from '../items/AssetDefaultComp';
import { AssetHelp, genAssetInfo, onClickTipAsset, renderAsset } from '../items/AssetHelper';
import type { AssetInfo } from '../items/AssetInfo';
import { SelectedType } from '../launcher/widgets/RowOf';
import { GameModel } from '../models/GameModel';
import { Red } from '../navigation/Red';
import { RedNodeComp } from '../navigation/RedNodeComp';
import { ListItem } from '../ui/controls/ListItem';
import type { UIPageTabItem1 } from '../ui/controls/UIPageTabItem1';
import { EquipType } from './EquipDefine';
import './ForgeHallUI';
import type { ForgeHallUI } from './ForgeHallUI';

const TABS = [EquipType.Weapons, EquipType.Hats, EquipType.Clothes, EquipType.Shoes];
const PARTS: readonly AssetPart<AssetBaseComp>[] = [AssetComp1, AssetComp7, AssetComp19];
const ENOUGH = Color.parse('3A3A3A');
const SHORT = Color.parse('FF0000');
const DOT_SCALE = 0.8;
const { redPoint_prefab: DOT } = PathDefine.resourcesHead.common.prefab3;

/** Several pieces of a kind become a better one. */
@BindSys(SysDefine.S14)
@regClassNameSign('ForgeHallEntity')
@regInterfaceSign('IS_IBind')
export class ForgeHallEntity extends Entity<
  ForgeHallUI,
  readonly [target: number, type: EquipType] | 0 | undefined
> {
  override prefabPath = PathDefine.forgeHall;
  #type = EquipType.Weapons;
  /** What the shown place offers; nothing until a tab is open. */
  #targets: readonly AssetInfo[] = [];
  #target = 0;
  #count = 0;
  #most = 0;

  override onLoadBefore(): void {
    this.addResInfo(DOT, Prefab);
  }

  override onInit(): void {
    const { view } = this;
    const { MEquip } = GameModel.inst;
    const step = (button: Button, next: () => number) =>
      button.node.on('click', () => this.#choose(Math.max(0, Math.min(next(), this.#most))));
    step(view.btnAdd, () => this.#count + 1);
    step(view.btnReduce, () => this.#count - 1);
    step(view.btnMax, () => this.#most);
    step(view.btnMin, () => 0);
    view.btnHeC.node.on('click', () => this.#compose());
    view.v_btn_one_merge.node.on('click', () => this.#composeAll());
    view.v_btnAutoCheckbox.node.on('click', () => void MEquip.sendEquipAutoCompose());
    view.txComp.node.active = false;

    const list = view.listEquips;
    list.selectedMode = SelectMode.SINGLE;
    list.tmpGenFunc = makeRow;
    list.renderEvent = (row, i) => this.#drawTarget(row, i);
    list.selectedEvent = (row, i) => row && this.#select(this.#targets[i]?.subId ?? 0);

    view.page.itemBtnRender = (tab, i) => this.#drawTab(tab, i);
    view.page.itemBtnSelector = (_tab, i) => this.#openTab(TABS[i]!);
    view.page.updateBtnNum(TABS.length);
    this.#showAuto();
    void MEquip.sendEquipInfo();
  }

  /** A piece that was opened from elsewhere is shown first. */
  override onEnter(): void {
    // Ways that lead to no piece give 0.
    const [target, type] = this.param || [0, EquipType.Weapons];
    this.view.page.clickIdxBtn(Math.max(0, TABS.indexOf(type)));
    if (this.#targets.some(({ subId }) => subId === target)) this.#select(target);
  }

  // ---------------------------------------------------------------- places

  #drawTab(tab: UIPageTabItem1, i: number): void {
    const type = TABS[i]!;
    const { MEquip } = GameModel.inst;
    tab.setIcon(MEquip.getTabIconByType(type, type === this.#type)).setName(MEquip.getTabTitleByType(type));
    tab.redPoint?.setRedFormatName(Red.keys['forgeTab{0}'], type);
  }

  #openTab(type: EquipType): void {
    this.#type = type;
    this.#targets = GameModel.inst.MEquip.getCanEquipListToHeC(type);
    this.#select(this.#targets[0]?.subId ?? 0);
  }

  #drawTarget(row: SceneNode, i: number): void {
    const target = this.#targets[i];
    if (!target) return;
    const item = row.getComponent(AssetDefaultComp)!;
    renderAsset(item, target);
    item.getComp(AssetComp19)!.node.active = target.subId === this.#target;
    row.find('redPoint')!.active = this.#held(target.subId) >= this.#sourceOf(target.subId).upgradeNum;
  }

  #sourceOf(target: number) {
    const { MEquip } = GameModel.inst;
    return MEquip.getEquipCfgInfo(MEquip.getEquipLinkId(target))!;
  }

  /** The pieces that can go in: worn ones too, once the player has allowed it. */
  #held(target: number): number {
    const { MEquip, MEqWear } = GameModel.inst;
    const { id } = this.#sourceOf(target);
    const worn = MEquip.isAuto() ? MEqWear.getEqsNumByEquipId(this.#type, id) : 0;
    return MEquip.getFreeCountByEid(id) + worn;
  }

  // ---------------------------------------------------------------- the piece that is made

  #select(target: number): void {
    this.#target = target;
    this.view.listEquips.numItems = this.#targets.length;
    const source = target ? this.#sourceOf(target) : undefined;
    const held = source ? this.#held(target) : 0;
    this.#most = source ? Math.floor(held / source.upgradeNum) : 0;
    const { leftItem, rightItem, leftNumLb } = this.view;
    for (const item of [leftItem, rightItem]) item.node.active = source !== undefined;
    leftNumLb.text = source ? `${held} / ${source.upgradeNum}` : '';
    if (source) {
      show(leftItem, source.id);
      show(rightItem, target);
    }
    this.#choose(this.#most);
  }

  #choose(count: number): void {
    this.#count = count;
    const { numLb, imgIcon, costLb } = this.view;
    numLb.text = String(count);
    const cost = this.#cost;
    void imgIcon.url(this, genAssetInfo(...(cost ?? [ASSET.coin, 0])).iconUrl);
    costLb.text = convertCount(amountOf(cost) * count);
    costLb.color = this.#canPay(cost, count) ? ENOUGH : SHORT;
  }

  /** Of one piece. */
  get #cost(): Asset | undefined {
    return this.#target ? this.#sourceOf(this.#target).upgradeCost[0] : undefined;
  }

  #canPay(cost: Asset | undefined, count: number): boolean {
    return !cost || AssetHelp.getAssetHas(...cost) >= amountOf(cost) * count;
  }

  #compose(): void {
    if (this.#count < 1) return;
    if (!this.#canPay(this.#cost, this.#count)) return Global.showLackResView(this.#cost);
    void GameModel.inst.MEquip.sendEquipCompose(this.#sourceOf(this.#target).id, this.#count);
  }

  /** The server makes all it can for this place. */
  #composeAll(): void {
    const { MEquip } = GameModel.inst;
    const ready = this.#targets
      .map(({ subId }) => this.#sourceOf(subId))
      .filter(({ id, upgradeNum }) => MEquip.getFreeCountByEid(id) >= upgradeNum);
    const isAffordable = ready.some(({ upgradeCost: [cost] }) => {
      return !cost || AssetHelp.getAssetHas(...cost) > amountOf(cost);
    });
    const [first] = this.#targets;
    if (ready.length > 0 && !isAffordable) Global.showLackResView(ready.at(-1)!.upgradeCost[0]);
    else if (first) void MEquip.sendEquipOneCompose(this.#sourceOf(first.subId).id);
  }

  #showAuto(): void {
    this.view.v_btnAutoCheckbox.CurState = GameModel.inst.MEquip.isAuto() ? 0 : 1;
  }

  @BindIdArray([PSC.EquipInfo, PSC.EquipAutoCompose])
  protected _onAuto(): void {
    this.#select(this.#target);
    this.#showAuto();
  }

  @BindId(PSC.EquipOneCompose)
  protected _onAllComposed({ code }: Message): void {
    if (code === 0) this.#select(this.#target);
  }

  @BindId(PSC.EquipCompose)
  protected _onComposed({ code }: Message): void {
    if (code !== 0) return;
    this.view.txComp.node.active = true;
    this.view.txComp.play();
    this.#select(this.#target);
  }
}

const amountOf = (cost: Asset | undefined): number => cost?.at(-1) ?? 0;

function show(item: AssetDefaultComp, id: number): void {
  const info = genAssetInfo(ASSET.equip, id, 1);
  renderAsset(item, info);
  onClickTipAsset(item, info);
}

function makeRow(): SceneNode {
  const node = AssetHelp.createItem();
  node.addComponent(Button);
  node.addComponent(ListItem).selectedMode = SelectedType.TOGGLE;
  const item = node.getComponent(AssetDefaultComp)!;
  for (const part of PARTS) item.registComp(part);
  const dot = LoadMgr.inst.get(DOT, Prefab)!.instantiate();
  dot.name = 'redPoint';
  dot.scale = DOT_SCALE;
  // The screen itself decides when it shows.
  const red = dot.getComponent(RedNodeComp);
  if (red) red.enabled = false;
  dot.setPosition(node.width / 2 - 8, node.height / 2 - 8);
  node.addChild(dot);
  return node;
}
