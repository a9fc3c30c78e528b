import type { ATYPE } from '../base/ATYPE';
import { BindIder } from '../framework/ecs/BindIder';
import type { Message } from '../framework/ecs/Message';
import { Singleton } from '../framework/ecs/Singleton';
import { CheckOpenModelSys } from '../models/CheckOpenModelSys';
import type { BaseRedModel } from './BaseRedModel';

/** The models by name; `enter/allModels.ts` declares them. */
export interface RedModels {}

/**
 * The models that control the red dots, such as `GameRedModel.inst.MAct`. They receive the server's messages right
 * after the feature models, because they read the state of those.
 */
export class GameRedModel extends Singleton<GameRedModel & RedModels>() {
  /** The classes of the models in `inst`; set by `allModels` */
  static classes: Readonly<Record<string, new () => BaseRedModel>> = {};

  private readonly binder = new BindIder();
  private readonly _checkSys = new CheckOpenModelSys();
  private readonly _redModels: BaseRedModel[] = [];

  constructor() {
    super();
    for (const [name, type] of Object.entries(GameRedModel.classes))
      Object.assign(this, { [name]: this.createModel(type) });
  }

  dispatch(msgId: number, message: Message): void {
    this.binder.dispatch(msgId, message);
  }

  /** Updates every red dot. */
  checkAllRed(): void {
    for (const model of this._redModels) model.checkAllRed();
  }

  checkAllOpen(): Promise<void> {
    return this._checkSys.checkAllOpen();
  }

  /** Closes everything that has been opened and checks it again, without waiting for the end. */
  reCheckAllOpen(): void {
    this._checkSys.callCompletedClose();
    this._checkSys.clear();
    for (const model of this._redModels) this._checkSys.activeCheckOpen(model);
    void this.checkAllOpen();
  }

  checkSingleSysOpen(sysId: number): Promise<void> {
    return this._checkSys.checkSingleSysOpen(sysId);
  }

  checkSingleSysClose(sysId: number): void {
    this._checkSys.checkSingleSysClose(sysId);
  }

  checkSingleActOpen(type: ATYPE, aid: number): void {
    this._checkSys.checkSingleActOpen(type, aid);
  }

  checkActsOpen(type: ATYPE, aids: readonly number[]): void {
    this._checkSys.checkActsOpen(type, aids);
  }

  checkSingleActCfg(type: ATYPE, aid: number): void {
    this._checkSys.checkSingleActCfg(type, aid);
  }

  checkSingleActClose(type: ATYPE, aid: number): void {
    this._checkSys.checkSingleActClose(type, aid);
  }

  override onDestroyInstance(): void {
    super.onDestroyInstance();
    for (const model of this._redModels) {
      model.onDestroy();
      model.destroyed = true;
    }
    this.binder.unAllBind();
    this._checkSys.clear();
  }

  private createModel(type: new () => BaseRedModel): BaseRedModel {
    const model = new type();
    this._redModels.push(model);
    this.binder.activeBind(model);
    this._checkSys.activeCheckOpen(model);
    return model;
  }
}
