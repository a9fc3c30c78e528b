import { component, type Label, type Sprite } from '../../engine';
import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { GameModel } from '../../models/GameModel';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { UIProgressBall } from '../../ui/composite/UIProgressBall';

declare global {
  interface Components {
    'RuinExplorers/UIRuinExplorersTool': UIRuinExplorersTool;
  }
}

/** Number of tools at which the ball is drawn full, whatever a board costs. */
const FULL = 8;

/** Shows the player's tools for the ruins, and the button to enter. */
@component('RuinExplorers/UIRuinExplorersTool')
export class UIRuinExplorersTool extends BaseComponent {
  icons: Sprite[] = [];
  uiProgress!: UIProgressBall;
  resNum!: Label;
  basResNum!: Label;
  red!: RedNodeComp;
  private aid = 0;
  private need = 0;
  private held = 0;
  private isEntering = false;

  override onLoad(): void {
    this.need = GameModel.inst.MRuinExplorers.getToolNeed();
    this.basResNum.text = `/${this.need}`;
  }

  updateNum(aid: number, held: number): void {
    this.aid = aid;
    this.held = held;
    this.resNum.text = String(held);
    this.icons.forEach(({ node }, i) => (node.active = i < held));
    this.uiProgress.updateData(held / FULL);
  }

  /** Called by the button of the prefab. */
  async onClickBtn(): Promise<void> {
    if (this.held < this.need) return Global.showTipId(Strings.s3192412);
    // The way in is paid, and the board is still opening.
    if (this.isEntering) return;
    this.isEntering = true;
    const reply = await GameModel.inst.MRuinExplorers.sendEnter(this.aid);
    if (reply?.code === 0) await GameMgr.inst.sendMsgToCreater(SysDefine.RuinExplorersXiaoEntity, this.aid);
    this.isEntering = false;
  }
}
