import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { Button, type SceneNode, SelectMode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import type { Message } from '../../framework/ecs/Message';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetComp6 } from '../../items/AssetComp6';
import { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { AssetHelp, assetStandardCombine, genAssetInfoAry, renderAsset } from '../../items/AssetHelper';
import type { AssetInfo } from '../../items/AssetInfo';
import { SelectedStyle } from '../../items/AssetShowList';
import { SelectedType } from '../../launcher/widgets/RowOf';
import { GameModel } from '../../models/GameModel';
import { ListItem } from '../../ui/controls/ListItem';
import './EquipCastRefinView';
import type { EquipCastRefinView } from './EquipCastRefinView';

/** So many pieces at once. */
const PLACES = 6;
const HOLE = -1;

/** Turns equipment into notes. */
@BindSys(SysDefine.EquipCastRefin)
@regClassNameSign('EquipCastRefinEntity')
@regInterfaceSign('IS_IBind')
export class EquipCastRefinEntity extends Entity<EquipCastRefinView> {
  override prefabPath = PathDefine.uiHead.equipCast.equipCastRefin_prefab;
  override isOcclusion = false;
  private pieces: AssetInfo[] = [];
  /** By place: which of the pieces lies there. */
  private chosen: number[] = Array(PLACES).fill(HOLE);

  override onInit(): void {
    const { view } = this;
    view.btnAuto.node.on('click', () => this.#fill());
    view.btnDecompose.node.on('click', () => this.#refine());
    view.topButtons.forEach((button, place) => button.node.on('click', () => this.#put(place, HOLE)));
    view.list.selectedMode = SelectMode.SINGLE;
    view.list.tmpGenFunc = makeRow;
    view.list.renderEvent = (row, i) => this.#draw(row, i);
    view.list.selectedEvent = (_row, i) => this.#toggle(i);
  }

  override onEnable(): void {
    this.#restart();
  }

  onTabSwitchEnter(): void {}
  onTabSwitchExit(): void {}

  #restart(): void {
    const { MEquip } = GameModel.inst;
    const isOfUse = ({ subId }: AssetInfo) => (MEquip.getEquipCfgInfo(subId)?.transform ?? []).length > 0;
    this.pieces = MEquip.getEquipListData().filter(isOfUse);
    this.chosen.fill(HOLE);
    this.#show();
  }

  #show(): void {
    const { view } = this;
    view.list.numItems = this.pieces.length;
    view.topAsset.forEach((item, place) => {
      const piece = this.pieces[this.chosen[place]!];
      item.node.active = piece !== undefined;
      if (piece) renderAsset(item, piece);
    });
    const ids = this.#ids;
    view.rewardList.node.active = ids.length > 0;
    const rewards = ids.flatMap((id) => GameModel.inst.MEquip.getEquipCfgInfo(id)?.transform ?? []);
    view.rewardList.setListNum(genAssetInfoAry(assetStandardCombine(...rewards)));
  }

  get #ids(): number[] {
    return this.chosen.filter((at) => at !== HOLE).map((at) => this.pieces[at]!.subId);
  }

  #draw(row: SceneNode, i: number): void {
    renderAsset(row, this.pieces[i]);
    const mark = row.getComponent(AssetDefaultComp)!.getComp(AssetComp6)!;
    mark.node.active = this.chosen.includes(i);
    mark.setState(SelectedStyle.hero);
  }

  #put(place: number, piece: number): void {
    this.chosen[place] = piece;
    this.#show();
  }

  /** Into the first hole, or out again. */
  #toggle(piece: number): void {
    if (!this.pieces[piece]) return;
    const place = this.chosen.indexOf(piece);
    if (place >= 0) return this.#put(place, HOLE);
    const hole = this.chosen.indexOf(HOLE);
    if (hole >= 0) this.#put(hole, piece);
  }

  /** The worst pieces fill the holes. */
  #fill(): void {
    const free = [...this.pieces.keys()].filter((piece) => !this.chosen.includes(piece));
    this.chosen = this.chosen.map((piece) => (piece === HOLE ? (free.shift() ?? HOLE) : piece));
    this.#show();
  }

  #refine(): void {
    const ids = this.#ids;
    if (ids.length === 0) return Global.showTipId(Strings.s2450042);
    void GameModel.inst.MEquipCast.sendEquipResolve(ids);
  }

  @BindId(PSC.EquipResolve)
  protected _recvMsg({ code }: Message): void {
    if (code === 0) this.#restart();
  }
}

function makeRow(): SceneNode {
  const { node } = AssetHelp.createDefault(false);
  node.addComponent(Button);
  node.addComponent(ListItem).selectedMode = SelectedType.TOGGLE;
  node.getComponent(AssetDefaultComp)!.registComp(AssetComp6);
  return node;
}
