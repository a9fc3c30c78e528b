import { type Button, component, type EditBox, type Label } from '../../engine';
import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { EntityView } from '../../framework/ecs/EntityView';
import { Global } from '../../framework/hub/Global';
import { AssetHelp, genAssetInfo } from '../../items/AssetHelper';
import { GameModel } from '../../models/GameModel';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import { Ten } from './RecruitDefine';

declare global {
  interface Components {
    UIRecruitContinuousDialog: UIRecruitContinuousDialog;
  }
}

@component('UIRecruitContinuousDialog')
export class UIRecruitContinuousDialog extends EntityView {
  icon!: SpriteLoader;
  labelNum!: Label;
  labelCost!: Label;
  editBox!: EditBox;
  btnMax!: Button;
  btnMin!: Button;
  btnAdd!: Button;
  btnSub!: Button;
  btnStart!: Button;

  showId = 0;
  /** Number of tickets for a round of ten draws. */
  expendResNum = 0;
  /** Number of the player's tickets. */
  maxResNum = 0;
  /** Highest possible number of rounds. */
  maxNum = 0;
  showNum = 0;
  onStart: () => void = () => {};

  override onLoad(): void {
    super.onLoad();
    const choose = (button: Button, numberOf: () => number) =>
      button.node.on('click', () => this.choose(numberOf()));
    choose(this.btnMax, () => this.maxNum);
    choose(this.btnMin, () => 0);
    choose(this.btnAdd, () => this.showNum + 1);
    choose(this.btnSub, () => this.showNum - 1);
    this.editBox.node.on('editing-ended', () => this.read());
    this.btnStart.node.on('click', () => this.startDraws());
  }

  updateView(rcid: number): void {
    const { MRecruit } = GameModel.inst;
    const cost = MRecruit.getNeedRes(rcid, Ten);
    void this.icon.url(this, genAssetInfo(...cost).iconUrl);
    this.showId = rcid;
    this.expendResNum = AssetHelp.getAssetNum(cost);
    this.maxResNum = AssetHelp.getAssetHas(...cost);
    const affordable = Math.floor(this.maxResNum / this.expendResNum);
    this.maxNum = Math.min(affordable, MRecruit.getMaxContinousRecruitNum());
    this.choose(0);
  }

  private choose(count: number): void {
    this.showNum = Math.min(Math.max(count, 0), this.maxNum);
    const spent = this.showNum * this.expendResNum;
    this.labelNum.text = `${this.maxNum}/${this.showNum}`;
    this.labelCost.text = `${this.maxResNum - spent}/${spent}`;
    this.editBox.text = `${this.showNum}`;
  }

  /** Reads the number typed by the player; ignores text that is no number. */
  private read(): void {
    const text = this.editBox.text.trim();
    const count = text === '' ? NaN : Number(text);
    this.choose(Number.isNaN(count) ? this.showNum : Math.floor(count));
  }

  private startDraws(): void {
    if (this.maxNum === 0) return Global.showTipId(Strings.s200382);
    if (this.showNum === 0) return Global.showTipId(Strings.s400012);
    this.onStart();
    const run = [this.showId, this.showNum];
    Global.open(SysDefine.RecruitContinuousResultEntity, run);
  }
}
