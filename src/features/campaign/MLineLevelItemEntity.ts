import { SysDefine } from '../../base/SysDefine';
import type { PassId, Point } from '../../base/tables';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { LevelStatus, levelPicture, NEXT_SCALE } from './levelStatus';
import type { MLineLevelItemUI } from './MLineLevelItemUI';

/** A pass on the map: won, to fight next, or locked. */
@regClassNameSign('MLineLevelItemEntity')
export class MLineLevelItemEntity extends Entity<MLineLevelItemUI> {
  override prefabPath = PathDefine.uiHead.mlineAbyss.mlineLevelItem_prefab;
  override isUnique = false;
  override isOcclusion = false;

  passId: PassId = 0;
  battleFunc?: () => unknown;
  levelStatus = LevelStatus.Stop;

  override onInit(): void {
    const { node, fightBtn } = this.view;
    node.on('click', () => this.onBtnSelf(), this);
    fightBtn.node.on('click', () => this.onBtnSelf(), this);
  }

  setPos([x, y]: Point): this {
    this.setVisible(true);
    this.node.setPosition(x, y);
    return this;
  }

  setPassId(passId: PassId): this {
    this.passId = passId;
    this.view.titleLb.text = GameModel.inst.MMLine.getPassIdTitle(passId);
    return this;
  }

  /** Draws the pass as won, next or locked, depending on which pass is next. Bosses have their own pictures. */
  setSoonPassId(next: PassId, isBoss: boolean): this {
    const { v_spr_main, starNode, titleParent, titleLb, fightLb } = this.view;
    const isNext = this.passId === next;
    this.levelStatus = isNext
      ? LevelStatus.SoonPass
      : this.passId < next
        ? LevelStatus.Passed
        : LevelStatus.Stop;
    if (isNext) this.playAnimation();
    else this.stopAnimation();
    // The number of the next pass is on its button instead.
    titleParent.active = !isNext;
    fightLb.text = `${titleLb.text} ${TextLanguage.getText(Strings.s1000008)}`;
    this.node.setScale(isNext ? NEXT_SCALE : 1);
    starNode.active = isNext && !isBoss;
    v_spr_main.node.active = !starNode.active;
    void v_spr_main.url(this, levelPicture('simple', this.levelStatus, isBoss));
    return this;
  }

  setBattleFunc(callback: () => unknown): this {
    this.battleFunc = callback;
    return this;
  }

  setVisible(visible: boolean): this {
    this.node.find('parent')!.active = visible;
    return this;
  }

  playAnimation(): void {
    this.invite(true);
  }

  stopAnimation(): void {
    this.invite(false);
  }

  private invite(on: boolean): void {
    this.view.fightNode.active = on;
    this.view.fightBtn.node.active = on;
  }

  onBtnSelf(): void {
    if (this.levelStatus === LevelStatus.SoonPass) return void this.battleFunc?.();
    const param = { sysId: SysDefine.S3, dPassId: this.passId, bToDuel: false };
    Global.open(SysDefine.MLineCityInfo, param);
  }
}
