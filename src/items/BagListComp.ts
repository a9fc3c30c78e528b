import { ASSET } from '../base/ASSET';
import { Button, component, List, type SceneNode, SelectMode } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { SelectedType } from '../launcher/widgets/RowOf';
import { Red } from '../navigation/Red';
import { ListItem } from '../ui/controls/ListItem';
import type { AssetBaseComp } from './AssetBaseComp';
import { AssetClickTip, EquipState } from './AssetClickTip';
import { AssetComp0 } from './AssetComp0';
import { AssetComp1 } from './AssetComp1';
import { AssetComp14 } from './AssetComp14';
import { AssetComp2 } from './AssetComp2';
import { AssetComp3 } from './AssetComp3';
import { AssetComp4 } from './AssetComp4';
import { AssetComp5 } from './AssetComp5';
import { AssetComp7 } from './AssetComp7';
import { AssetComp8 } from './AssetComp8';
import { AssetDefaultComp, type AssetPart } from './AssetDefaultComp';
import { AssetHelp, getAssetClickTipFunc, getAssetUseClickFunc, renderAsset } from './AssetHelper';
import type { AssetInfo } from '../framework/hub/AssetInfo';
import { AssetRender } from './AssetRender';

declare global {
  interface Components {
    BagListComp: BagListComp;
  }
}

/** An entry of the bag. Its key, if any, is also the key of its red dot. */
export interface BagEntry {
  info: AssetInfo;
  key?: string;
}

/** The rows of a page: the parts that each needs, and how an entry is drawn on it. */
interface RowKind {
  /** Added when a row is created, so that the first drawings take no longer than later ones. */
  parts: readonly AssetPart<AssetBaseComp>[];
  draw: (item: AssetDefaultComp, entry: BagEntry) => void;
}

const PROPS: RowKind = {
  parts: [AssetComp0, AssetComp1, AssetComp3, AssetComp4],
  draw(item, { info, key }) {
    renderAsset(item, info);
    const dot = key && item.getComp(AssetComp4);
    if (!dot) return;
    dot.node.active = true;
    dot.cpRed.setRedFormatName(Red.keys['bagProItem{0}'], key);
  },
};
const PIECES: RowKind = {
  parts: [AssetComp0, AssetComp14, AssetComp2, AssetComp5, AssetComp7],
  draw(item, { info }) {
    const kind = info.proId === ASSET.weaponPiece ? AssetRender.WPic : AssetRender.HPic;
    kind.renderbag(item, info);
  },
};
const STONES: RowKind = {
  parts: [AssetComp8, AssetComp7],
  draw: (item, { info }) => renderAsset(item, info),
};

@component('BagListComp')
export class BagListComp extends BaseComponent {
  private kind = PROPS;
  private entries: readonly BagEntry[] = [];
  /** Whether the list is set up for the current kind of rows. */
  private isSetUp = false;

  setPropListNum(entries: readonly BagEntry[]): void {
    this.setUp(PROPS, entries);
  }

  setPiceListNum(entries: readonly BagEntry[]): void {
    this.setUp(PIECES, entries);
  }

  /** Shows stones, or anything else that looks like them: equipment of heroes and pets. */
  setStoneListNum(entries: readonly BagEntry[]): void {
    this.setUp(STONES, entries);
  }

  /** Updates the entries of the current page without changing the scroll position. */
  refresh(entries: readonly BagEntry[]): void {
    if (!this.isSetUp) return this.setUp(this.kind, entries);
    this.entries = entries;
    this.node.getComponent(List)!.numItems = entries.length;
  }

  private setUp(kind: RowKind, entries: readonly BagEntry[]): void {
    this.kind = kind;
    this.entries = entries;
    this.isSetUp = entries.length > 0;
    const list = this.node.getComponent(List)!;
    // Updates the list before it is hidden, so that the words for an empty list appear in its place.
    if (!this.isSetUp) list.numItems = 0;
    this.node.active = this.isSetUp;
    if (!this.isSetUp) return;
    list.selectedMode = SelectMode.SINGLE;
    list.clear();
    list.tmpGenFunc = () => this.makeRow();
    list.renderEvent = (row, i) => this.draw(row, i);
    list.selectedEvent = (_row, i) => this.tap(i);
    list.numItems = entries.length;
  }

  private makeRow(): SceneNode {
    const node = AssetHelp.createItem();
    node.addComponent(Button);
    node.addComponent(ListItem).selectedMode = SelectedType.TOGGLE;
    const item = node.getComponent(AssetDefaultComp)!;
    for (const part of this.kind.parts) item.registComp(part);
    return node;
  }

  private draw(row: SceneNode, i: number): void {
    const entry = this.entries[i];
    if (entry) this.kind.draw(row.getComponent(AssetDefaultComp)!, entry);
  }

  private tap(i: number): void {
    const info = this.entries[i]?.info;
    if (!info) return;
    if (info.proId === ASSET.equip) AssetClickTip.Equip.onClickTip(info, EquipState.Bag);
    else (getAssetUseClickFunc(info) ?? getAssetClickTipFunc(info))?.();
  }
}
