import { isValid } from '../../engine';
import { MainMgr } from '../login/MainMgr';
import { Mid } from '../login/Mid';
import { LayerLevel } from '../view/LayerLevel';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { UpdateImpl } from './UpdateImpl';

/** Shows the progress of the start until the login. Messages wait until the view is shown. */
export class UpdateEvent {
  private isEnded = false;
  private readonly view = this.open();

  constructor() {
    MainMgr.getInstance().addEvent(Mid.LoadingDestroy, () => this.end());
  }

  async setHealth(): Promise<void> {
    (await this.view)?.setHealth();
  }

  /** Resolves when the player has read the message. */
  async showErrDialog(text: string): Promise<void> {
    await this.view;
    return new Promise((resolve) => MainMgr.getInstance().emit(Mid.ShowErrDialog, text, resolve));
  }

  private async open(): Promise<UpdateImpl | null> {
    const scene = MainSceneMgr.getInstance();
    const view = await scene.addNode(UpdateImpl, UpdateImpl.NAME, LayerLevel.default);
    if (this.isEnded) this.end();
    return isValid(view?.node) ? view : null;
  }

  private end(): void {
    this.isEnded = true;
    MainSceneMgr.getInstance().removeNodeByName(UpdateImpl.NAME);
  }
}
