import type { ChickenRunConfigRow, ChickenRunMapRow } from '../../base/tables';
import {
  type Button,
  clock,
  component,
  isValid,
  type Label,
  type Point,
  Prefab,
  type SceneNode,
  type Sprite,
} from '../../engine';
import { format } from '../../framework/common/format';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { EntityView } from '../../framework/ecs/EntityView';
import { HelperManager } from '../../ui/helpers/HelperManager';
import { secondsNow } from '../../models/serverClock';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { Rec } from '../../net/schema/fields';
import { AudioType } from '../../ui/sound/AudioDefine';
import { AudioMgr } from '../../ui/sound/AudioMgr';
import type { StateView } from '../../ui/display/StateView';
import { BaseChickenRunPit } from './BaseChickenRunPit';
import { ChickenRunHelper } from './ChickenRunHelper';
import { ChickenRunSkeleton } from './ChickenRunSkeleton';
import { pitPath } from './pitPath';

declare global {
  interface Components {
    ChickenRunMainView: ChickenRunMainView;
  }
}

const { chickenRun } = PathDefine.uiHead;
const _mapItemWid = 108;
const _mapItemHgt = 112;
const _mapSpaceX = 7;
/** Negative: the rows of fields overlap. */
const _mapSpaceY = -2;

/** Seconds before the end of its fall at which a die shows its number. */
const SHOWS_BEFORE = 0.2;
const LIES = 1000;

const placeOf = ([column, row]: ChickenRunMapRow['COORD']): Point => ({
  x: _mapItemWid / 2 + column * (_mapItemWid + _mapSpaceX),
  y: -_mapItemHgt / 2 - row * (_mapItemHgt + _mapSpaceY),
});

const hear = (sound: string): void => void AudioMgr.playSXSound(AudioType.sound, sound);

/** Shows the ring of fields, the chicken, and the dice in the middle. */
@component('ChickenRunMainView')
export class ChickenRunMainView extends EntityView {
  /** Speed of the chicken, in units a second. */
  chickenMoveSp = 100;
  chickenHappyAniSp = 1;
  bannerSp!: Sprite;
  bgSp!: Sprite;
  helpBtn!: Button;
  cdLb!: Label;
  /** Parent of the fields, in the order in which the chicken passes them. */
  mapNode!: SceneNode;
  chickenNode!: SceneNode;
  /** Name of the card that affects the next roll. */
  stateName!: Label;
  stateLb!: Label;
  /** Shown instead of the card's name and text when there is no card. */
  noCard!: SceneNode;
  skipState!: StateView;
  randomDiceNameLb!: Label;
  randomDiceSp!: SpriteLoader;
  randomDiceLb!: Label;
  scienceDiceNameLb!: Label;
  scienceDiceSp!: SpriteLoader;
  scienceDiceLb!: Label;
  /** Parent of the falling dice. */
  diceNode!: SceneNode;
  achRed!: RedNodeComp;
  giftRed!: RedNodeComp;
  /** Target of the flying badges. */
  badgeMoveNode!: SceneNode;

  onClickRandomDice: () => void = () => {};
  onClickScienceDice: () => void = () => {};
  onClickAddRandomDice: () => void = () => {};
  onClickSkip: () => void = () => {};

  private _chicken: ChickenRunSkeleton | null = null;
  /** The field that the chicken stands on, from 1; 0 before it is placed. */
  private _chickenPos = 0;
  private countDown: (() => void) | null = null;

  // ---------------------------------------------------------------- the ring

  initMap(maps: readonly ChickenRunMapRow[], act: ChickenRunConfigRow): void {
    for (const field of [...this.mapNode.children]) field.destroy();
    for (const map of maps) {
      const field = make(pitPath(map.type), this.mapNode);
      if (!field) continue;
      const { x, y } = placeOf(map.COORD);
      field.setPosition(x, y);
      field.getComponent(BaseChickenRunPit)!.initView(map, act);
    }
    if (maps.length === 0) return;
    this._chicken?.node.destroy();
    this._chickenPos = 0;
    this._chicken =
      make(chickenRun.chicken_prefab, this.chickenNode)?.getComponent(ChickenRunSkeleton) ?? null;
    this._chicken?.setAniTimeScl('happy', this.chickenHappyAniSp);
  }

  updateMap(levels: Rec<'ChickenRunInfo'>['map']): void {
    for (const pit of this.pits) pit.updateLv(levels?.find(({ id }) => id === pit.cfgId)?.lv ?? 1);
  }

  private get pits(): BaseChickenRunPit[] {
    return this.mapNode.children.flatMap((field) => field.getComponent(BaseChickenRunPit) ?? []);
  }

  private fieldAt(pos: number): Point | undefined {
    return this.mapNode.children[pos - 1]?.worldPosition;
  }

  // ---------------------------------------------------------------- the chicken

  setChickenPos(pos: number): void {
    const to = this.fieldAt(pos);
    if (!this._chicken || pos === this._chickenPos || !to) return;
    this._chickenPos = pos;
    void this._chicken.run(to, 0);
  }

  chickenForward(pos: number): Promise<void> {
    return this.walk(pos, 1);
  }

  chickenBack(pos: number): Promise<void> {
    return this.walk(pos, -1);
  }

  private async walk(pos: number, step: number): Promise<void> {
    const count = this.mapNode.children.length;
    if (!this.fieldAt(pos)) return;
    while (isValid(this._chicken) && this._chickenPos !== pos) {
      this._chickenPos = ((this._chickenPos - 1 + step + count) % count) + 1;
      await this._chicken.run(this.fieldAt(this._chickenPos)!, this.chickenMoveSp);
      if (this.valid && this.node.activeInHierarchy) hear('hop');
    }
  }

  /** Resolves at the end of the animation; with a loop, at once. */
  async playChickenAni(name: string, loop: boolean): Promise<void> {
    await this._chicken?.playAni(name, loop);
  }

  // ---------------------------------------------------------------- the dice

  playRndDice(number: number, isSkipping: boolean): Promise<void> {
    return this._playDice(chickenRun.dice_1_prefab, `dice/xjkp_a_dice_num_${number}`, isSkipping);
  }

  playSciDice(number: number, isSkipping: boolean): Promise<void> {
    return this._playDice(chickenRun.dice_2_prefab, `dice/xjkp_b_dice_num_${number}`, isSkipping);
  }

  /** Resolves when the die has shown its number for a moment. */
  private async _playDice(path: string, face: string, isSkipping: boolean): Promise<void> {
    const prefab = await this._load(path, Prefab);
    if (!this.valid || !prefab) return;
    const die = prefab.instantiate();
    this.diceNode.addChild(die);
    const point = die.find('point')!;
    void point.getComponent('Sprite')!.url(this, format(PathDefine.chickenRunImg, face));
    const skeleton = die.find('skel')!.getComponent('Skeleton')!;
    const fall = isSkipping ? null : skeleton.setAnimation(0, 'start', false);
    if (fall) {
      point.active = false;
      hear('roll');
      await clock.sleep((fall.animation.duration - SHOWS_BEFORE) * 1000);
      if (!isValid(die)) return;
      point.active = true;
    }
    await clock.sleep(LIES);
    if (isValid(die)) die.destroy();
  }

  updateDiceNum(random: number, science: number): void {
    this.randomDiceLb.text = String(random);
    this.scienceDiceLb.text = String(science);
  }

  // ---------------------------------------------------------------- the rest

  updateSkip(isSkipping: boolean): void {
    this.skipState.CurState = Number(isSkipping);
  }

  setBuffDes(aid: number, buffId: number): void {
    const row = ChickenRunHelper.getBuffCfg(aid, buffId);
    for (const label of [this.stateName, this.stateLb]) label.node.active = row !== undefined;
    this.noCard.active = row === undefined;
    if (!row) return;
    this.stateName.text = TextLanguage.getText(row.name);
    this.stateLb.text = TextLanguage.getText(row.des);
  }

  setMapClick(on: boolean): void {
    for (const { btn } of this.pits) btn.interactable = on;
  }

  setHelpClick(on: boolean): void {
    this.helpBtn.interactable = on;
  }

  /** Shows the time left until `endTime` (server time in seconds), updated each second. */
  setCd(endTime: number, onEnd: () => void): void {
    if (this.countDown) this.unschedule(this.countDown);
    const show = (): void => {
      const left = endTime - secondsNow();
      this.cdLb.text = HelperManager.Time.secodeToDHOrHMSStr(Math.max(0, left));
      if (left > 0) return;
      this.unschedule(show);
      onEnd();
    };
    this.countDown = show;
    this.schedule(show, 1);
    show();
  }
}

function make(path: string, parent: SceneNode): SceneNode | undefined {
  const node = LoadMgr.inst.get(path, Prefab)?.instantiate();
  if (node) parent.addChild(node);
  return node;
}
