import { component, type Label, type SceneNode, type Sprite, SpriteFrame } from '../../engine';
import { format } from '../../framework/common/format';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { HeadHelper } from '../helpers/HeadHelper';
import { PathDefine } from '../../framework/loader/PathDefine';
import { managers } from '../../framework/managers';
import { GameModel } from '../../models/GameModel';
import type { Rec } from '../../net/schema/fields';
import type { AssetCompAnim } from '../../items/AssetCompAnim';
import type { AssetCompFrame } from '../../items/AssetCompFrame';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import { StateView } from '../display/StateView';

declare global {
  interface Components {
    UIAvatarComp: UIAvatarComp;
  }
}

export enum UIAvatarStatus {
  Normal = 0,
  Select = 1,
  /** A free place: its head is not animated. */
  Lock = 2,
  /** The head that the player has chosen, in the list of those available. */
  Chosen = 3,
}

/** The part of a player's data that his avatar needs. */
export type PlayerSummary = Pick<
  Rec<'PlayerIntro'>,
  'playerId' | 'headId' | 'frameId' | 'frameGetNum' | 'level'
>;

/** A player's head in its frame, with the level and a red dot. */
@component('UIAvatarComp')
export class UIAvatarComp extends BaseComponent {
  avatarIcon!: Sprite;
  /** Shown instead of the still picture for heads that are animated. */
  avatarIconAni!: AssetCompAnim;
  frameIcon!: AssetCompFrame;
  redPoint!: RedNodeComp;
  /** Whether a tap opens the player's card, with `parm` as its `PlayerLookParm`. */
  defClick = false;
  parm = 0;
  showLv = false;
  lv: Label | null = null;
  /** The background of the level, hidden if there is no level. */
  lvBg: SceneNode | null = null;

  private player: PlayerSummary | null = null;
  private onClick: (() => void) | null = null;
  private look: StateView | null = null;

  override onLoad(): void {
    this.node.on('click', this.click, this);
  }

  updateData(player?: PlayerSummary | null): void {
    this.player = player ?? null;
    this.updateFrame(player?.frameId, player?.frameGetNum);
    this.updateLv(player?.level);
    this.updateAvatar(player?.headId);
  }

  /** Shows a guild's flag instead of a player. */
  updateArmyData({ flag }: Pick<Rec<'ArmyIntro'>, 'flag'>): void {
    this.player = null;
    this.avatarIconAni.stop();
    this.showPicture(format(PathDefine.armyFlagIcon, flag));
    this.setFrameShow(false);
    this.updateLv();
  }

  updateAvatar(headId?: number | null): void {
    const helper = HeadHelper.inst;
    const id = headId || helper.defaultHid;
    this.showPicture(helper.getHeadIconUrl(id));
    this.avatarIconAni.stop();
    const moving = this.state.CurState === UIAvatarStatus.Lock ? '' : helper.getHeadAniUrl(id);
    if (moving) this.avatarIconAni.setAnimation(moving);
  }

  updateFrame(frameId?: number | null, count = 0): void {
    const helper = HeadHelper.inst;
    const id = frameId || helper.defaultFid;
    this.setFrameShow(true);
    this.frameIcon.setFrame(id, helper.getFrameIconUrl(id), count);
  }

  updateLv(level?: number | null): void {
    const isShown = this.showLv && level != null && level >= 0;
    if (this.lv) this.lv.text = isShown ? `Lv.${level}` : '';
    if (this.lvBg) this.lvBg.active = isShown;
  }

  setAvatarShow(on: boolean): void {
    this.avatarIcon.node.active = on;
  }

  setFrameShow(on: boolean): void {
    this.frameIcon.node.active = on;
  }

  set curStatus(status: UIAvatarStatus) {
    this.state.CurState = status;
  }

  set redKey(key: string) {
    this.redPoint.setRedName(key);
  }

  setHeadItemClick(on: boolean): void {
    this.defClick = on;
  }

  setClickCB(callback: (() => void) | null): void {
    this.onClick = callback;
  }

  /** In a scrolling list the row may have shown another player: his head is replaced or removed at once. */
  private showPicture(path: string): void {
    this.avatarIcon.frame = managers.LoadMgr.inst.get(path, SpriteFrame);
    void this.avatarIcon.url(this, path);
  }

  private get state(): StateView {
    if (this.look === null) {
      this.look = this.node.getComponent(StateView)!;
      this.look.CurState = UIAvatarStatus.Normal;
    }
    return this.look;
  }

  private click(): void {
    if (this.defClick && this.player)
      void GameModel.inst.MPInfo.reqPlayerLook(this.player.playerId, this.parm);
    this.onClick?.();
  }
}
