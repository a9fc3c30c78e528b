import { isValid } from '../../engine';
import { LayerLevel } from '../view/LayerLevel';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { TipImpl } from './TipImpl';

/** If this many tips are waiting or shown, new ones are dropped. */
const LIMIT = 5;

/** Shows short messages that float up and fade away. */
export class TipMgr {
  private static instance: TipMgr | null = null;

  static getInstance(): TipMgr {
    return (TipMgr.instance ??= new TipMgr());
  }

  private underWay = 0;

  async showMsgTip(text: string): Promise<void> {
    if (this.underWay > LIMIT) return;
    this.underWay++;
    const finish = () => this.underWay--;
    const view = await MainSceneMgr.getInstance().addNode(TipImpl, TipImpl.NAME, LayerLevel.top);
    if (isValid(view?.node)) view.addMsgTip(text, finish);
    else finish();
  }

  destroy(): void {
    TipMgr.instance = null;
  }
}
