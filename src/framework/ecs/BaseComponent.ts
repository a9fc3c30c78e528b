import { type Asset, type AssetType, Component } from '../../engine';
import { type LoadOwner, managers } from '../managers';

/** The base of components that load for themselves: what they hold is given back when they end. */
export class BaseComponent extends Component implements LoadOwner {
  resInfoArr?: LoadOwner['resInfoArr'];
  resLoadingMap?: LoadOwner['resLoadingMap'];
  loadInterruptSign = false;

  /** Gives nothing when the load failed or the component ended meanwhile. */
  async _load<T extends Asset>(path: string, type: AssetType<T>): Promise<T | null | undefined> {
    return managers.LoadUser.LOAD_TO_USER(this, path, type);
  }

  /** Those that override it call it too. */
  override onDestroy(): void {
    this._unloadSelf();
  }

  _unloadSelf(): void {
    if (this.loadInterruptSign) return;
    // First, so that loads under way give back what they bring.
    this.loadInterruptSign = true;
    managers.LoadUser.UNLOADUSER(this);
  }
}
