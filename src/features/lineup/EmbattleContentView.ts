import { type Button, component, type Label, Prefab, type SceneNode, Sprite } from '../../engine';
import { format } from '../../framework/common/format';
import { copyFirst, recoverUseNode } from '../../framework/common/reuse';
import { setLabel } from '../../framework/common/setLabel';
import { EntityView } from '../../framework/ecs/EntityView';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetComp5 } from '../../items/AssetComp5';
import { StateView } from '../../ui/display/StateView';
import type { EmbattleBot } from './EmbattleBot';
import type { EmbattleCountryBuff } from './EmbattleCountryBuff';
import { EmbattleItem } from './EmbattleItem';
import type { Card } from './EmbattleParam';
import { PortraitDrag } from './PortraitDrag';
import type { SkipEmbattleDuel } from './SkipEmbattleDuel';

declare global {
  interface Components {
    EmbattleContentView: EmbattleContentView;
  }
}

/** States of a place in the player's team. */
export enum PlaceState {
  Open = 0,
  Refused = 1,
  Locked = 2,
}

@component('EmbattleContentView')
export class EmbattleContentView extends EntityView {
  /** Shows one of the states of `MainMode`. */
  state!: StateView;
  /** 0 for three places, 1 for eight. */
  selfState!: StateView;
  /** Number of enemies minus 1, at most 4. */
  enemyState!: StateView;
  titleNode!: SceneNode;
  titleLb!: Label;
  enemyNode!: SceneNode;
  /** Says that a tap on the empty second place lists all enemies. */
  allGuards!: SceneNode;
  selfNode!: SceneNode;
  selfBuffLayout!: SceneNode;
  enemyCountryBuff!: EmbattleCountryBuff;
  selfCountryBuff!: EmbattleCountryBuff;
  enemyBuffLayout!: SceneNode;
  bot!: EmbattleBot;
  skip!: SkipEmbattleDuel;
  syncBtn!: Button;
  /** Tabs to switch between several teams. */
  mulLayout!: SceneNode;
  oneKeyBtn!: Button;
  clearBtn!: Button;
  switchBtn!: Button;
  startBtn!: Button;
  closeBtn!: Button;
  helpBtn!: Button;

  onSelfTap?: (slot: number) => void;
  onSelfRest?: (slot: number) => void;
  onSelfSwap?: (from: number, to: number) => void;
  /** Called for a tap on a place that is shown as refused. */
  onRefusedTap?: (slot: number) => void;
  onEnemyTap?: (slot: number) => void;
  onTeamTab?: (tIdx: number) => void;
  private drag!: PortraitDrag;

  override onLoad(): void {
    super.onLoad();
    this.drag = new PortraitDrag(this.selfNode, {
      tap: (slot) => this.onSelfTap?.(slot),
      rest: (slot) => this.onSelfRest?.(slot),
      swap: (from, to) => this.onSelfSwap?.(from, to),
    });
  }

  setTitle(title = ''): void {
    this.titleNode.active = title !== '';
    this.titleLb.text = title;
  }

  /** Draws the player's team; `draw` is called for each place before its hero is drawn. */
  showSelf(cards: readonly Card[], count: number, draw: (place: SceneNode, i: number) => void): void {
    const show = (place: SceneNode, i: number): void => {
      const item = place.getComponent(EmbattleItem)!.updateNum(i);
      draw(place, i);
      item.updateAssetItem(cards[i]);
    };
    recoverUseNode(this.selfNode, count, show, (i) => {
      const place = makePlace(this.selfNode);
      place.name = `embattleItem${i}`;
      const portrait = place.getComponent(EmbattleItem)!.asset.node;
      this.drag.attach(place, portrait, i);
      place.on('touch-end', ({ target }) => {
        const isRefused = place.getComponent(StateView)!.CurState === PlaceState.Refused;
        // A touch on a hero who stands here taps or drags him.
        if (isRefused && !target.isInside(portrait)) this.onRefusedTap?.(i);
      });
      return place;
    });
  }

  showEnemies(cards: readonly Card[]): void {
    this.enemyState.CurState = Math.min(Math.max(cards.length - 1, 0), 4);
    const show = (place: SceneNode, i: number): void => {
      const item = place.getComponent(EmbattleItem)!.updateNum(i);
      if (!item.updateAssetItem(cards[i])) return;
      if (cards.length === 1) item.asset.getComp(AssetComp5)?.setLvNodeVis(false);
    };
    recoverUseNode(this.enemyNode, cards.length, show, (i) => {
      const place = makePlace(this.enemyNode);
      place.on('touch-end', () => this.onEnemyTap?.(i));
      return place;
    });
  }

  showTabs(count: number): void {
    const draw = (tab: SceneNode, i: number): void => {
      setLabel(tab, 'Label', i + 1);
      tab.off('click');
      tab.on('click', () => this.onTeamTab?.(i));
    };
    recoverUseNode(this.mulLayout, count, draw, copyFirst(this.mulLayout));
  }

  selectTab(tIdx: number): void {
    this.mulLayout.children.forEach((tab, i) => {
      tab.getComponent(StateView)!.CurState = i === tIdx ? 1 : 0;
    });
  }

  /** Shows the icons of buffs; `icons` are picture names. */
  showBuffs(layout: SceneNode, icons: readonly (string | number)[]): void {
    const draw = (icon: SceneNode, i: number): void =>
      void icon.getComponent(Sprite)!.url(this, format(PathDefine.buffIcon, icons[i]));
    recoverUseNode(layout, icons.length, draw, copyFirst(layout));
  }
}

function makePlace(box: SceneNode): SceneNode {
  const { embattleItem_prefab } = PathDefine.uiHead.tysys.embattleitem;
  const place = LoadMgr.inst.get(embattleItem_prefab, Prefab)!.instantiate();
  box.addChild(place);
  return place;
}
