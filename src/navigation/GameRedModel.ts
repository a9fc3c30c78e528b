import type { ATYPE } from '../base/ATYPE';
import { BindIder } from '../framework/ecs/BindIder';
import type { Message } from '../framework/ecs/Message';
import { RedModelChickenRun } from '../chickenRun/RedModelChickenRun';
import { RedModelEggUnion } from '../eggLeague/RedModelEggUnion';
import { RedModelFund } from '../commerce/funds/RedModelFund';
import { RedModelShop } from '../commerce/RedModelShop';
import { RedModelBeastIsland } from '../beastIsland/RedModelBeastIsland';
import { Singleton } from '../framework/ecs/Singleton';
import { CheckOpenModelSys } from '../models/CheckOpenModelSys';
import { RedModelGodWar } from '../godWar/RedModelGodWar';
import { RedModelGodWarCross } from '../godWar/RedModelGodWarCross';
import { RedModelHero } from '../heroes/RedModelHero';
import { RedModelHeroRecommend } from '../heroes/recommend/RedModelHeroRecommend';
import { RedModelMail } from '../social/mail/RedModelMail';
import { RedModelRuinExplorer } from '../ruinExplorers/RedModelRuinExplorer';
import type { BaseRedModel } from './BaseRedModel';
import { RedModelAct } from './RedModelAct';

/**
 * The models that light the red dots: `GameRedModel.inst.MAct`. Messages of the server reach them right after the
 * feature models, whose state they read.
 */
export class GameRedModel extends Singleton<GameRedModel>() {
  private readonly binder = new BindIder();
  private readonly _checkSys = new CheckOpenModelSys();
  private readonly _redModels: BaseRedModel[] = [];

  readonly MAct = this.createModel(RedModelAct);
  readonly MShop = this.createModel(RedModelShop);
  readonly MChickenRun = this.createModel(RedModelChickenRun);
  readonly MEggUnion = this.createModel(RedModelEggUnion);
  readonly MMail = this.createModel(RedModelMail);
  readonly MFund = this.createModel(RedModelFund);
  readonly MHero = this.createModel(RedModelHero);
  readonly MHeroRecommend = this.createModel(RedModelHeroRecommend);
  readonly MGodWar = this.createModel(RedModelGodWar);
  readonly MGodWarCross = this.createModel(RedModelGodWarCross);
  readonly MBeastIsland = this.createModel(RedModelBeastIsland);
  readonly MRuinExplorer = this.createModel(RedModelRuinExplorer);

  dispatch(msgId: number, message: Message): void {
    this.binder.dispatch(msgId, message);
  }

  /** Looks again at every dot. */
  checkAllRed(): void {
    for (const model of this._redModels) model.checkAllRed();
  }

  checkAllOpen(): Promise<void> {
    return this._checkSys.checkAllOpen();
  }

  /** Closes all that has been opened and starts over, without waiting for the end. */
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

  private createModel<M extends BaseRedModel>(type: new () => M): M {
    const model = new type();
    this._redModels.push(model);
    this.binder.activeBind(model);
    this._checkSys.activeCheckOpen(model);
    return model;
  }
}
