import { isValid } from '../../engine';
import { MainMgr } from '../login/MainMgr';
import { Mid } from '../login/Mid';
import { LayerLevel } from '../view/LayerLevel';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { UpdateImpl } from './UpdateImpl';

/** Shows the start's progress until somebody logs in, and keeps for the view what is said before it stands. */
export class UpdateEvent {
  #view: UpdateImpl | null = null;
  #isEnded = false;
  #showsHealth = false;

  constructor() {
    MainMgr.getInstance().addEvent(Mid.LoadingDestroy, () => this.#end());
    void this.#open();
  }

  setHealth(): void {
    this.#showsHealth = true;
    this.#view?.setHealth();
  }

  async #open(): Promise<void> {
    const scene = MainSceneMgr.getInstance();
    const view = await scene.addNode(UpdateImpl, UpdateImpl.NAME, LayerLevel.default);
    if (!isValid(view?.node)) return;
    this.#view = view;
    if (this.#isEnded) this.#end();
    else if (this.#showsHealth) view.setHealth();
  }

  #end(): void {
    this.#isEnded = true;
    if (this.#view !== null) MainSceneMgr.getInstance().removeNodeByName(UpdateImpl.NAME);
    this.#view = null;
  }
}
