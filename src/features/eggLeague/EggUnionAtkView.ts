import { EggLeagueCamp } from '../../base/Define';
import {
  type ClipPlayer,
  component,
  type Label,
  type List,
  type ProgressBar,
  type SceneNode,
} from '../../engine';
import { convertCount } from '../../framework/common/shortNumbers';
import { copyFirst, recoverUseNode } from '../../framework/common/reuse';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { EntityTickView } from '../../framework/ecs/EntityTickView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { secondsNow } from '../../models/serverClock';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import type { StateView } from '../../ui/display/StateView';
import { timeLeft } from './timeLeft';

declare global {
  interface Components {
    EggUnionAtkView: EggUnionAtkView;
  }
}

@component('EggUnionAtkView')
export class EggUnionAtkView extends EntityTickView {
  /** 0 for the player's own camp, 1 for the other one. */
  campState!: StateView;
  countdownLb!: Label;
  bossNameLb!: Label;
  bossBloodBar!: ProgressBar;
  bossBloodLb!: Label;
  buffLayout!: SceneNode;
  rankLayout!: SceneNode;
  rankMyNode!: SceneNode;
  rankMyItem!: SceneNode;
  /** Shown instead of an empty ranking. */
  nobody!: SceneNode;
  /** 0 for an egg, 1 for a chicken. */
  bossModelState!: StateView;
  bossSp!: SpriteLoader;
  bossHitAni!: ClipPlayer;
  atkAniNode!: SceneNode;
  stoneAsset!: AssetDefaultComp;
  useBtnLb!: Label;
  atkAllNode!: SceneNode;
  atkAllState!: StateView;
  pacifyLb!: Label;
  inspiredLb!: Label;
  stoneLb!: Label;
  shopRed!: RedNodeComp;
  damageList!: List;
  /** Shown instead of an empty list of attacks. */
  peace!: SceneNode;

  onClickAtk: () => void = () => {};
  onClickAtkAll: () => void = () => {};
  onClickPacify: () => void = () => {};
  onClickInspired: () => void = () => {};
  onClickStone: () => void = () => {};
  onClickShop: () => void = () => {};
  onClickRank: () => void = () => {};
  onClickReward: () => void = () => {};
  onClickAtkRecord: () => void = () => {};
  rankRender: (row: SceneNode, index: number) => void = () => {};
  buffRender: (icon: SceneNode, index: number) => void = () => {};

  /** End of the countdown in server seconds. */
  private end = 0;
  private onOver: (() => void) | null = null;

  /** Counts the seconds down and calls `onOver` once at the end. */
  setCountdown(seconds: number, onOver: () => void): void {
    this.clearTick(this.tick, this);
    this.end = secondsNow() + seconds;
    this.onOver = onOver;
    this.addTickEvent(this.tick, this);
    this.countdownLb.text = timeLeft(Math.max(0, seconds));
  }

  private tick(): void {
    const left = Math.max(0, this.end - secondsNow());
    this.countdownLb.text = timeLeft(left);
    if (left > 0) return;
    this.clearTick(this.tick, this);
    this.onOver?.();
  }

  setBossBlood(hp: number, max: number): void {
    this.bossBloodBar.progress = max > 0 ? hp / max : 0;
    this.bossBloodLb.text = `${Math.round(hp)}/${Math.round(max)}`;
  }

  setBoss(name: string, camp: number, picture: string): void {
    this.bossNameLb.text = name;
    this.bossModelState.CurState = camp === EggLeagueCamp.Chicken ? 1 : 0;
    void this.bossSp.url(this, picture);
  }

  playBossHit(): void {
    this.bossHitAni.play();
  }

  hideRanking(): void {
    this.setRankNum(0);
    this.setMyRankVis(false);
    this.nobody.active = false;
  }

  setRankNum(count: number): void {
    this.nobody.active = count === 0;
    recoverUseNode(this.rankLayout, count, (row, i) => this.rankRender(row, i), copyFirst(this.rankLayout));
  }

  setRecordNum(count: number): void {
    this.peace.active = count === 0;
    this.damageList.numItems = count;
  }

  setMyRankVis(isShown: boolean): void {
    this.rankMyNode.active = isShown;
  }

  setUseBtnLb(text: number): void {
    this.useBtnLb.text = TextLanguage.getText(text);
  }

  setAtkAllOpen(isOn: boolean): void {
    this.atkAllState.CurState = isOn ? 1 : 0;
  }

  setAtkAllVis(isShown: boolean): void {
    this.atkAllNode.active = isShown;
  }

  setBuffNum(count: number): void {
    recoverUseNode(this.buffLayout, count, (icon, i) => this.buffRender(icon, i), copyFirst(this.buffLayout));
  }

  setPacify(count = 0): void {
    this.pacifyLb.text = convertCount(count);
  }

  setInspired(count = 0): void {
    this.inspiredLb.text = convertCount(count);
  }

  setStone(count = 0): void {
    this.stoneLb.text = convertCount(count);
  }
}
