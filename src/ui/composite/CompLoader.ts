import {
  Button,
  type Color,
  type Component,
  type ComponentType,
  isValid,
  Label,
  ProgressBar,
  RichText,
  type SceneNode,
  Sprite,
} from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { placesText } from '../helpers/Rank';
import type { Entity } from '../../framework/ecs/Entity';
import { ePoolType, type PoolObject } from '../../framework/containers/PoolManager';
import type { style as timeStyle } from '../../framework/common/timeTexts';
import { Global } from '../../framework/hub/Global';
import type { LoadOwner } from '../../framework/managers';
import type { Asset } from '../../base/tables';
import { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { type AssetInfo } from '../../framework/hub/AssetInfo';
import { CostItemComp } from '../../items/CostItemComp';
import { genAssetInfo, renderAsset } from '../../items/AssetHelper';
import { CountDownComp } from '../controls/CountDownComp';
import { RedNodeComp } from '../../navigation/RedNodeComp';
import { StateView } from '../display/StateView';
import { SkeletonComponent } from '../skeleton/SkeletonComponent';
import { SkeletonHelper } from '../skeleton/SkeletonHelper';
import { UtilUI } from './UtilUI';

type Found<T> = Map<string, T>;

/** States of a node that shows a place: 0 to 2 are medals, 3 is a number, 4 is "no place". */
const NUMBER = 3;
const NO_PLACE = 4;

/**
 * Fills the content of a node, such as a copied row, by the names of the nodes in it. A name with a "/" is a path.
 *
 * ```ts
 * const row = this.getCompLoader(node);
 * row.setLabel('name', hero.name);
 * row.setSprite('head/icon', hero.iconUrl, this);
 * ```
 *
 * A name that does not exist is ignored.
 */
export class CompLoader implements PoolObject {
  root!: SceneNode;

  private readonly _nameToNode: Found<SceneNode> = new Map();
  private readonly _nameToLabel: Found<Label> = new Map();
  private readonly _nameToRichText: Found<RichText> = new Map();
  private readonly _nameToSprite: Found<Sprite> = new Map();
  private readonly _nameToStateView: Found<StateView> = new Map();
  private readonly _nameToCostItemComp: Found<CostItemComp> = new Map();
  private readonly _nameToCountDownComp: Found<CountDownComp> = new Map();
  private readonly _nameToProgress: Found<ProgressBar> = new Map();
  private readonly _nameToSkeletonComponent: Found<SkeletonComponent> = new Map();

  // Setup

  setNode(root: SceneNode): void {
    this.root = root;
  }

  /** Forgets all nodes and components found so far. */
  reset(): void {
    this._nameToNode.clear();
    this._nameToLabel.clear();
    this._nameToRichText.clear();
    this._nameToSprite.clear();
    this._nameToStateView.clear();
    this._nameToCostItemComp.clear();
    this._nameToCountDownComp.clear();
    this._nameToProgress.clear();
    this._nameToSkeletonComponent.clear();
  }

  /** Part of `PoolObject`. Return a loader to the pool only when nothing else uses it. */
  getPoolId(): number {
    return ePoolType.CompLoader;
  }

  // Finding

  getNode(name: string): SceneNode | null {
    const isPath = name.indexOf('/') > 0;
    return remembered(this._nameToNode, name, () =>
      isPath ? this.root.find(name) : this.root.children.find((child) => child.name === name),
    );
  }

  getLabel(name: string): Label | null {
    return this.comp(this._nameToLabel, name, Label);
  }

  getSkeleton(name: string): SkeletonComponent | null {
    return this.comp(this._nameToSkeletonComponent, name, SkeletonComponent);
  }

  private comp<T extends Component>(found: Found<T>, name: string, type: ComponentType<T>): T | null {
    return remembered(found, name, () => this.getNode(name)?.getComponent(type));
  }

  private stateView(name: string): StateView | null {
    return this.comp(this._nameToStateView, name, StateView);
  }

  // Texts

  setLabel(name: string, text: string | number): void {
    const label = this.getLabel(name);
    if (label) label.text = String(text);
  }

  setLangText(name: string, textId: number): void {
    this.setLabel(name, TextLanguage.getText(textId));
  }

  setLabelColor(name: string, color: Color): void {
    const label = this.getLabel(name);
    if (label) label.color = color;
  }

  /** Writes how long ago a time was. `time` is the server's, in seconds. */
  setShowOffLineStr(name: string, time: number): void {
    this.setLabel(name, UtilUI.getShowOffLineStr(time));
  }

  /** Writes a time as a date. */
  setTimeStr(name: string, time: number): void {
    this.setLabel(name, UtilUI.getTimeStr(time));
  }

  setRichText(name: string, text: string): void {
    const richText = this.comp(this._nameToRichText, name, RichText);
    if (richText) richText.text = text;
  }

  updatePower(name: string, power: number): void {
    const label = this.getLabel(name);
    if (label) UtilUI.updatePower(label, power);
  }

  setCostItem(name: string, text: string): void {
    const cost = this.comp(this._nameToCostItemComp, name, CostItemComp);
    if (cost) cost.lbNum.text = text;
  }

  /** Starts a countdown. Without a style, the default of `UtilUI.setCountDownComp` is used. */
  setCountDownComp(
    name: string,
    style: timeStyle | null | undefined,
    seconds: number,
    onEnd?: (() => void) | null,
  ): void {
    const comp = this.comp(this._nameToCountDownComp, name, CountDownComp);
    if (comp) UtilUI.setCountDownComp(comp, seconds, onEnd, style ?? undefined);
  }

  // Looks

  setSprite(name: string, path: string | null | undefined, owner: LoadOwner): void {
    void this.comp(this._nameToSprite, name, Sprite)?.url(owner, path);
  }

  setVisible(name: string, on: boolean): void {
    const node = this.getNode(name);
    if (node) node.active = on;
  }

  setPos(name: string, x: number, y: number): void {
    this.getNode(name)?.setPosition(x, y, 0);
  }

  setStateView(name: string, state: number): void {
    const view = this.stateView(name);
    if (view) view.CurState = state;
  }

  /** `value` is from 0 to 1. */
  setProgress(name: string, value: number): void {
    const bar = this.comp(this._nameToProgress, name, ProgressBar);
    if (bar) bar.progress = value;
  }

  updateRedName(name: string, key: string, ...values: (number | string)[]): void {
    this.getNode(name)
      ?.getComponent(RedNodeComp)
      ?.setRedFormatName(key, ...values);
  }

  // Buttons

  setButtonIsCanUse(name: string, usable: boolean): void {
    const button = this.getNode(name)?.getComponent(Button);
    if (button) UtilUI.setButtonIsCanUse(button, usable);
  }

  /** Replaces whatever a click on the node did before. */
  bindNodeClick(name: string, callback: () => void): void {
    const node = this.getNode(name);
    if (node) UtilUI.bindNodeClick(node, callback);
  }

  bindClick(callback: () => void): void {
    UtilUI.bindNodeClick(this.root, callback);
  }

  // Players and heroes

  async setPlayerHead(name: string, playerId: number, labelName: string, owner: Entity): Promise<void> {
    const head = this.getNode(name);
    if (head) await UtilUI.setPlayerHead(head, playerId, this.getLabel(labelName), owner);
  }

  async setSkeleton(name: string, heroId: number, star: number, action?: string): Promise<void> {
    const skeleton = this.getSkeleton(name);
    if (action) skeleton?.setDefaultAnimationName(action);
    await skeleton?.createSkel(SkeletonHelper.inst.getHeroSkel(heroId, star));
  }

  /** Draws a hero's stars with copies of the node's first child. */
  setHeroStar(name: string, hero: Asset, owner: LoadOwner): void {
    const node = this.getNode(name);
    if (node) Global.genStars(genAssetInfo(...hero).star ?? 0, node, owner);
  }

  // Items: a tap on one opens its description

  setSingleAsset(asset: Asset, item: SceneNode): AssetInfo {
    return UtilUI.setSingleAsset(asset, item, true);
  }

  setSingleAssetByNodeName(asset: Asset, name: string): AssetInfo {
    return this.setSingleAssetByNodeNameAndItemInfo(genAssetInfo(...asset), name);
  }

  setSingleAssetByNodeNameAndItemInfo(info: AssetInfo, name: string): AssetInfo {
    const item = this.getNode(name);
    return item ? UtilUI.setSingleAssetByItemInfo(info, item, true) : info;
  }

  /** Shows a hero on the child "assetItem"; a tap on it does nothing. */
  setHero(info: AssetInfo): void {
    const item = this.getNode('assetItem')?.getComponent(AssetDefaultComp);
    if (item) renderAsset(item, info);
  }

  /** Shows items with copies of the node's first child. */
  setReward(name: string, rewards: readonly Asset[]): void {
    const parent = this.getNode(name);
    if (parent) UtilUI.setNodeRewardsArr(parent, rewards, false, true);
  }

  // Rankings

  /**
   * Shows a place in a ranking; 0 is "no place". The child "my" is the background of the player's own row, "di" that of
   * all other rows.
   */
  setRank(name: string, rank: number, isSelf: boolean): void {
    this.setStateView(name, rank === 0 ? NO_PLACE : lookOf(rank));
    const node = this.getNode(name);
    const label = node?.find('lb')?.getComponent(Label);
    if (label && lookOf(rank) === NUMBER && rank !== 0) label.text = String(rank);
    for (const [ground, on] of [
      ['my', isSelf],
      ['di', !isSelf],
    ] as const) {
      const child = node?.find(ground);
      if (child) child.active = on;
    }
  }

  /** Shows the places for which a row of rewards is given. */
  setRankRange([from, to]: readonly [from: number, to: number]): void {
    const view = this.root.getComponent(StateView);
    const look = from === to ? lookOf(from) : NUMBER;
    if (view) view.CurState = look;
    if (look !== NUMBER) return;
    this.setLabel('lb', to === 0 ? TextLanguage.getText(Strings.s3020014) : placesText(from, to));
  }
}

const lookOf = (rank: number): number => (rank >= 1 && rank <= NUMBER ? rank - 1 : NUMBER);

/** Returns the thing found earlier under this name; searches again if there was none or it no longer exists. */
function remembered<T extends { readonly valid: boolean }>(
  found: Found<T>,
  name: string,
  find: () => T | null | undefined,
): T | null {
  const known = found.get(name);
  if (isValid(known)) return known;
  const thing = find() ?? null;
  if (thing) found.set(name, thing);
  return thing;
}
