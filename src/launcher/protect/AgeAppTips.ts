import { clock, isValid } from '../../engine';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';
import { UIAgeTips } from './UIAgeTips';

const SETTLED = 100;

/** Shows for which age the game is made. */
export class AgeAppTips extends ViewImpl<{ context: string; title: string } | undefined> {
  static readonly NAME = 'AgeAppTips';
  readonly prefab = 'assets/abdesigns/ui/login/ageTipMain';

  override onInit(): void {
    if (!this.param) return;
    const { btnClose, tx, contentNode } = this.node!.getComponent(UIAgeTips)!;
    tx.text = this.param.context.split('<n>').join('\n');
    btnClose.node.on('click', () => MainSceneMgr.getInstance().removeNode(this));
    clock.after(SETTLED, () => {
      if (isValid(contentNode)) contentNode.height = tx.node.height;
    });
  }
}
