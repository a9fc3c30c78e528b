import { type Button, component, type Label, type SceneNode, type Sprite } from '../../engine';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { format } from '../../framework/common/format';
import { Strings } from '../../framework/common/Strings';
import { updateAlignmentNode } from '../../framework/common/uiNodes';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { BoxState as DialogState, type TaskReward } from '../tasks/TaskRewardEntity';
import type { StateView } from '../../ui/display/StateView';
import type { UIAvatarComp } from '../../ui/composite/UIAvatarComp';
import { type BraveTowerFloorItem, BoxState, FloorState } from './BraveTowerDefine';

declare global {
  interface Components {
    'BraveTower/UIBraveTowerItem': UIBraveTowerItem;
  }
}

export const HEIGHTS = { floor: 178, next: 349 } as const;
const SCORE = 'item_049';

/** A row of the tower: a floor, or the empty space below the first one. */
@component('BraveTower/UIBraveTowerItem')
export class UIBraveTowerItem extends BaseComponent {
  state!: StateView;
  rewardState!: StateView;
  layer!: Label;
  stars: Sprite[] = [];
  /** The player's picture; only on the next floor. */
  avatar!: UIAvatarComp;
  boxBtn!: Button;
  btnFight!: Button;
  scoreIcon!: Sprite;
  scoreValue!: Label;
  /** The ground below the tower; only in the lowest row. */
  ground!: SceneNode;
  /** The roof; only above the last floor. */
  crown!: SceneNode;

  onClickItem: (layer: number, passId: number) => void = () => {};
  private floor: BraveTowerFloorItem | null = null;

  override onLoad(): void {
    for (const { node } of [this, this.btnFight]) node.on('click', this.choose, this);
    this.boxBtn.node.on('click', this.tapBox, this);
  }

  updateData(floor: BraveTowerFloorItem, index: number, isTop: boolean): void {
    const { state, rewardState, layer, mission } = floor;
    this.floor = floor;
    this.state.CurState = state;
    this.rewardState.CurState = rewardState;
    this.ground.active = state === FloorState.spacer && index === 0;
    this.node.height = state === FloorState.next ? HEIGHTS.next : HEIGHTS.floor;
    this.crown.active = isTop;
    this.crown.setPosition(0, this.node.height);
    updateAlignmentNode(this.node);
    if (state === FloorState.spacer) return;
    this.layer.text = String(layer);
    this.stars.forEach(({ node }, i) => (node.active = i < (mission?.star ?? 0)));
    const score = mission?.score ?? 0;
    this.scoreValue.text = score ? String(score) : '';
    this.scoreIcon.node.active = score > 0;
    if (score > 0) void this.scoreIcon.url(this, format(PathDefine.itemIconUrl, SCORE));
    if (state !== FloorState.next) return;
    const { MHead, MFrame } = GameModel.inst;
    this.avatar.updateAvatar(MHead.headId);
    this.avatar.updateFrame(MFrame.borderId, MFrame.getNum);
  }

  /** Floors that were already won can be fought again. */
  private choose(): void {
    const { state, layer = 0, passId = 0 } = this.floor ?? {};
    if (state === FloorState.locked) Global.showTipId(Strings.s3080001);
    if (state === FloorState.passed || state === FloorState.next) this.onClickItem(layer, passId);
  }

  private tapBox(): void {
    if (!this.floor) return;
    const { aid, layer: ceng, rewardState, reward } = this.floor;
    if (rewardState === BoxState.ready)
      return void GameMgr.inst.sendMsgToServer(PSC.BraveTowerBoxesReward, { aid, ceng });
    const preview: TaskReward = {
      state: rewardState === BoxState.locked ? DialogState.early : DialogState.taken,
      rewards: reward,
      titleDes: Strings.s2460027,
    };
    Global.open(SysDefine.TaskDayReward, preview);
  }
}
