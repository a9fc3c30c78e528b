import { BindIder } from '../framework/ecs/BindIder';
import type { Message } from '../framework/ecs/Message';
import { Singleton } from '../framework/ecs/Singleton';
import type { ATYPE } from '../base/ATYPE';
import type { BaseModel } from './BaseModel';
import { CheckOpenModelSys } from './CheckOpenModelSys';
import { ModelAbyss } from '../campaign/abyss/ModelAbyss';
import { ModelActRecruitUp } from '../activities/ModelActRecruitUp';
import { ModelActivity } from '../activities/ModelActivity';
import { ModelAltar } from '../heroes/ModelAltar';
import { ModelBag } from '../items/ModelBag';
import { ModelBeasts } from '../pets/ModelBeasts';
import { ModelCharge } from '../commerce/ModelCharge';
import { ModelEmbattle } from '../lineup/ModelEmbattle';
import { ModelEqWear } from '../equipment/ModelEqWear';
import { ModelEquip } from '../equipment/ModelEquip';
import { ModelEquipCast } from '../equipment/college/ModelEquipCast';
import { ModelEveryRecharge } from '../commerce/offers/ModelEveryRecharge';
import { ModelFastShop } from '../commerce/ModelFastShop';
import { ModelFinger } from '../commerce/recharge/ModelFinger';
import { ModelFund } from '../commerce/funds/ModelFund';
import { ModelGift } from '../commerce/gifts/ModelGift';
import { ModelHero } from '../heroes/ModelHero';
import { ModelHeroContract } from '../growth/contract/ModelHeroContract';
import { ModelHeroPower } from '../heroes/ModelHeroPower';
import { ModelHeroRecommend } from '../heroes/ModelHeroRecommend';
import { ModelHeroReplace } from '../growth/replace/ModelHeroReplace';
import { ModelHeroStone } from '../stones/ModelHeroStone';
import { ModelHonour } from '../tasks/books/ModelHonour';
import { ModelLib } from '../heroes/ModelLib';
import { ModelLimitGift } from '../commerce/gifts/ModelLimitGift';
import { ModelMLine } from '../campaign/ModelMLine';
import { ModelMissionReward } from '../campaign/missions/ModelMissionReward';
import { ModelNewFirstRechange } from '../commerce/offers/ModelNewFirstRechange';
import { ModelOrient } from '../recruit/ModelOrient';
import { ModelPills } from '../growth/pills/ModelPills';
import { ModelRecruit } from '../recruit/ModelRecruit';
import { ModelSevenDay } from '../tasks/ModelSevenDay';
import { ModelSevenDayTask } from '../tasks/ModelSevenDayTask';
import { ModelShop } from '../commerce/ModelShop';
import { ModelTask } from '../tasks/ModelTask';
import { ModelTeHui } from '../commerce/offers/ModelTeHui';
import { ModelVip } from '../commerce/vip/ModelVip';
import { ModelWeapon } from '../weapons/ModelWeapon';
import { ModelYearGoods } from '../tasks/books/ModelYearGoods';
import {
  ModelActCharge,
  ModelActFeather,
  ModelActOpenSerRank,
  ModelActTask,
  ModelArena,
  ModelArenaMerage,
  ModelArenaPeak,
  ModelArmy,
  ModelBeastIsland,
  ModelBraveTower,
  ModelCamp,
  ModelCelebrity,
  ModelChat,
  ModelChickenRun,
  ModelDailyCopy,
  ModelEggUnion,
  ModelFirstPass,
  ModelFirstPassReward,
  ModelFriend,
  ModelGodWar,
  ModelGodWarCross,
  ModelGoddess,
  ModelGuide,
  ModelHeroGift,
  ModelLucklyTurnTable,
  ModelMail,
  ModelMaze,
  ModelMiniGame,
  ModelMiniSheep,
  ModelPraise,
  ModelRank,
  ModelRuinExplorers,
  ModelSheep,
  ModelTaoFight,
  ModelTurntable,
  ModelWar,
  ModelWitBattle,
  ModelllPagoda,
} from './later';
import { ModelFrame } from './ModelFrame';
import { ModelGlobal } from './ModelGlobal';
import { ModelHead } from './ModelHead';
import { ModelPlayerInfo } from './ModelPlayerInfo';
import { ModelRole } from './ModelRole';
import { SyncModelSys } from './sync/SyncModelSys';

/**
 * All that the client knows of the player and the game, one model a feature: `GameModel.inst.MRole.level`. Messages of
 * the server reach the models first, then the screens.
 */
export class GameModel extends Singleton<GameModel>() {
  private readonly binder = new BindIder();
  private readonly models = new Set<BaseModel>();
  private readonly openChecks = new CheckOpenModelSys();
  private readonly sync = new SyncModelSys();

  // The order counts: of the models that hear a message, the one that stands higher hears it first.
  readonly MGlobal = this.createModel(ModelGlobal);
  readonly MRole = this.createModel(ModelRole);
  readonly MHero = this.createModel(ModelHero);
  readonly MHeroPower = this.createModel(ModelHeroPower);
  readonly MMLine = this.createModel(ModelMLine);
  readonly MMBag = this.createModel(ModelBag);
  readonly MLLPagoda = this.createModel(ModelllPagoda);
  readonly MEmbattle = this.createModel(ModelEmbattle);
  readonly MRecruit = this.createModel(ModelRecruit);
  readonly MDailyCopy = this.createModel(ModelDailyCopy);
  readonly MHeroStone = this.createModel(ModelHeroStone);
  readonly MMaze = this.createModel(ModelMaze);
  readonly MWeapon = this.createModel(ModelWeapon);
  readonly MEquip = this.createModel(ModelEquip);
  readonly MEqWear = this.createModel(ModelEqWear);
  readonly MShop = this.createModel(ModelShop);
  readonly MFastShop = this.createModel(ModelFastShop);
  readonly MFPass = this.createModel(ModelFirstPass);
  readonly MFPassReward = this.createModel(ModelFirstPassReward);
  readonly MAbyss = this.createModel(ModelAbyss);
  readonly MCamp = this.createModel(ModelCamp);
  readonly MArena = this.createModel(ModelArena);
  readonly MHead = this.createModel(ModelHead);
  readonly MFrame = this.createModel(ModelFrame);
  readonly MWar = this.createModel(ModelWar);
  readonly MAltar = this.createModel(ModelAltar);
  readonly MMail = this.createModel(ModelMail);
  readonly MTask = this.createModel(ModelTask);
  readonly MArmy = this.createModel(ModelArmy);
  readonly MRank = this.createModel(ModelRank);
  readonly MLib = this.createModel(ModelLib);
  readonly MVip = this.createModel(ModelVip);
  readonly MMissionReward = this.createModel(ModelMissionReward);
  readonly MCharge = this.createModel(ModelCharge);
  readonly MTeHui = this.createModel(ModelTeHui);
  readonly MFund = this.createModel(ModelFund);
  readonly MPInfo = this.createModel(ModelPlayerInfo);
  readonly MSevenDay = this.createModel(ModelSevenDay);
  readonly MSevenDayTask = this.createModel(ModelSevenDayTask);
  readonly MFriend = this.createModel(ModelFriend);
  readonly MHonour = this.createModel(ModelHonour);
  readonly MAct = this.createModel(ModelActivity);
  readonly MFinger = this.createModel(ModelFinger);
  readonly MGift = this.createModel(ModelGift);
  readonly MGuide = this.createModel(ModelGuide);
  readonly MTurntable = this.createModel(ModelTurntable);
  readonly MChat = this.createModel(ModelChat);
  readonly MGodWar = this.createModel(ModelGodWar);
  readonly MGodWarCross = this.createModel(ModelGodWarCross);
  readonly MWitBattle = this.createModel(ModelWitBattle);
  readonly MGoddess = this.createModel(ModelGoddess);
  readonly MBeasts = this.createModel(ModelBeasts);
  readonly MBeastIsland = this.createModel(ModelBeastIsland);
  readonly MPraise = this.createModel(ModelPraise);
  readonly MActFeather = this.createModel(ModelActFeather);
  readonly MChickenRun = this.createModel(ModelChickenRun);
  readonly MActTask = this.createModel(ModelActTask);
  readonly MActCharge = this.createModel(ModelActCharge);
  readonly MActRecruitUp = this.createModel(ModelActRecruitUp);
  readonly MActOpenSerRank = this.createModel(ModelActOpenSerRank);
  readonly MLuckyTurnTable = this.createModel(ModelLucklyTurnTable);
  readonly MArenaPeak = this.createModel(ModelArenaPeak);
  readonly MHeroGift = this.createModel(ModelHeroGift);
  readonly MOrient = this.createModel(ModelOrient);
  readonly MEggUnion = this.createModel(ModelEggUnion);
  readonly MEquipCast = this.createModel(ModelEquipCast);
  readonly MYearGoods = this.createModel(ModelYearGoods);
  readonly MHeroContract = this.createModel(ModelHeroContract);
  readonly MHeroReplace = this.createModel(ModelHeroReplace);
  readonly MRuinExplorers = this.createModel(ModelRuinExplorers);
  readonly MSheep = this.createModel(ModelSheep);
  readonly MArenaMerge = this.createModel(ModelArenaMerage);
  readonly MLimitGift = this.createModel(ModelLimitGift);
  readonly MTaoFight = this.createModel(ModelTaoFight);
  readonly MNewFirstRechange = this.createModel(ModelNewFirstRechange);
  readonly MHeroRecommend = this.createModel(ModelHeroRecommend);
  readonly MEveryRechange = this.createModel(ModelEveryRecharge);
  readonly MBraveTower = this.createModel(ModelBraveTower);
  readonly MCelebrity = this.createModel(ModelCelebrity);
  readonly MMiniGame = this.createModel(ModelMiniGame);
  readonly MPills = this.createModel(ModelPills);
  readonly MMSheep = this.createModel(ModelMiniSheep);

  /** Hands a message to all handlers that the models bound to its id. */
  dispatch(msgId: number, message: Message): void {
    this.binder.dispatch(msgId, message);
  }

  /** Brings the models that keep their records up to date. */
  async syncData(): Promise<void> {
    await Promise.all(await this.sync.syncData());
  }

  /** Starts to save the cached records now and then; later calls do nothing. */
  startSyncInterval(): void {
    this.sync.startInterval();
  }

  /** Tells the models of all systems that have opened since the last time. */
  checkAllOpen(): Promise<void> {
    return this.openChecks.checkAllOpen();
  }

  /** Closes all that has been opened and starts over, without waiting for the end. */
  reCheckAllOpen(): void {
    this.openChecks.callCompletedClose();
    this.openChecks.clear();
    for (const model of this.models) this.openChecks.activeCheckOpen(model);
    void this.checkAllOpen();
  }

  checkSingleSysOpen(sysId: number): Promise<void> {
    return this.openChecks.checkSingleSysOpen(sysId);
  }

  checkSingleSysClose(sysId: number): void {
    this.openChecks.checkSingleSysClose(sysId);
  }

  checkSingleActOpen(type: ATYPE, aid: number): void {
    this.openChecks.checkSingleActOpen(type, aid);
  }

  checkActsOpen(type: ATYPE, aids: readonly number[]): void {
    this.openChecks.checkActsOpen(type, aids);
  }

  checkSingleActCfg(type: ATYPE, aid: number): void {
    this.openChecks.checkSingleActCfg(type, aid);
  }

  checkSingleActClose(type: ATYPE, aid: number): void {
    this.openChecks.checkSingleActClose(type, aid);
  }

  override onDestroyInstance(): void {
    super.onDestroyInstance();
    for (const model of this.models) {
      model.onDestroy();
      model.destroyed = true;
    }
    this.binder.unAllBind();
    this.sync.clear();
    this.openChecks.clear();
  }

  private createModel<M extends BaseModel>(type: new () => M): M {
    const model = new type();
    this.models.add(model);
    this.binder.activeBind(model);
    this.openChecks.activeCheckOpen(model);
    this.sync.activeSync(model);
    return model;
  }
}
