import { SysDefine } from '../../../base/SysDefine';
import type { Button } from '../../../engine';
import { Bundle } from '../../../engine/bundles';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { AfterLevel, type MathchTowerResultParam } from './MathchTowerResultParam';
import type { UIMathchTowerResult } from './UIMathchTowerResult';

const WON = 0;
const LOST = 1;

/** The result of a level in the tower game. */
@BindSys(SysDefine.MathchTowerResultEntity)
@regClassNameSign('MathchTowerResultEntity')
export class MathchTowerResultEntity extends Entity<UIMathchTowerResult, MathchTowerResultParam> {
  override prefabPath = PathDefine.uiHead.matchTower.mathchResult_prefab;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.commonReward.head, Bundle);
  }

  override onInit(): void {
    const { view, param } = this;
    const { MMiniGame } = GameModel.inst;
    const isNext = MMiniGame.getRawMathch2().has(MMiniGame.getPassId());
    view.state.CurState = param.win ? WON : LOST;
    if (param.win) {
      view.win_resName.text = param.resName ?? '';
      view.win_resNum.text = String(param.resNum ?? '');
      view.win_time.text = param.time ?? '';
      view.win_btnText.text = TextLanguage.getText(isNext ? Strings.s500014 : Strings.s70010);
    }
    const leads = (button: Button, choice: AfterLevel): void =>
      void button.node.on('click', () => this.choose(choice), this);
    leads(view.win_btn, isNext ? AfterLevel.next : AfterLevel.leave);
    leads(view.lose_btnBack, AfterLevel.leave);
    leads(view.lost_btnBattle, isNext ? AfterLevel.again : AfterLevel.leave);
  }

  private choose(choice: AfterLevel): void {
    if (this.destroyed) return;
    this.param.func(choice);
    this.dispose();
  }
}
