import { ModelEggUnion } from '../features/eggLeague/ModelEggUnion';
import { ModelGoddess } from '../features/lotteries/ModelGoddess';
import { ModelLucklyTurnTable } from '../features/lotteries/ModelLucklyTurnTable';
import { ModelTurntable } from '../features/lotteries/ModelTurntable';
import { ModelArenaMerage } from '../features/arenas/merged/ModelArenaMerage';
import { ModelActivity } from '../features/activities/ModelActivity';
import { ModelActCharge } from '../features/activities/ModelActCharge';
import { ModelActFeather } from '../features/activities/ModelActFeather';
import { ModelCelebrity } from '../features/activities/fame/ModelCelebrity';
import { ModelActOpenSerRank } from '../features/activities/contests/ModelActOpenSerRank';
import { ModelActRecruitUp } from '../features/activities/ModelActRecruitUp';
import { ModelArenaPeak } from '../features/arenas/peak/ModelArenaPeak';
import { ModelArena } from '../features/arenas/classic/ModelArena';
import { ModelActTask } from '../features/activities/ModelActTask';
import { ModelHeroGift } from '../features/activities/ModelHeroGift';
import { ModelBeastIsland } from '../features/beastIsland/ModelBeastIsland';
import { ModelBraveTower } from '../features/braveTower/ModelBraveTower';
import { ModelCamp } from '../features/camp/ModelCamp';
import { ModelAbyss } from '../features/campaign/abyss/ModelAbyss';
import { ModelMissionReward } from '../features/campaign/missions/ModelMissionReward';
import { ModelMLine } from '../features/campaign/ModelMLine';
import { ModelChickenRun } from '../features/chickenRun/ModelChickenRun';
import { ModelFund } from '../features/commerce/funds/ModelFund';
import { ModelGift } from '../features/commerce/gifts/ModelGift';
import { ModelLimitGift } from '../features/commerce/gifts/ModelLimitGift';
import { ModelCharge } from '../features/commerce/ModelCharge';
import { ModelFastShop } from '../features/commerce/ModelFastShop';
import { ModelShop } from '../features/commerce/ModelShop';
import { ModelEveryRecharge } from '../features/commerce/offers/ModelEveryRecharge';
import { ModelNewFirstRechange } from '../features/commerce/offers/ModelNewFirstRechange';
import { ModelTeHui } from '../features/commerce/offers/ModelTeHui';
import { ModelFinger } from '../features/commerce/recharge/ModelFinger';
import { ModelVip } from '../features/commerce/vip/ModelVip';
import { ModelWar } from '../features/cityWar/ModelWar';
import { ModelDailyCopy } from '../features/dailyCopies/ModelDailyCopy';
import { ModelEquipCast } from '../features/equipment/college/ModelEquipCast';
import { ModelEquip } from '../features/equipment/ModelEquip';
import { ModelEqWear } from '../features/equipment/ModelEqWear';
import { ModelGuide } from '../features/guide/ModelGuide';
import { ModelHeroContract } from '../features/growth/contract/ModelHeroContract';
import { ModelPills } from '../features/growth/pills/ModelPills';
import { ModelHeroReplace } from '../features/growth/replace/ModelHeroReplace';
import { ModelGodWar } from '../features/godWar/ModelGodWar';
import { ModelGodWarCross } from '../features/godWar/ModelGodWarCross';
import { ModelPraise } from '../features/godWar/ModelPraise';
import { ModelArmy } from '../features/guild/ModelArmy';
import { ModelAltar } from '../features/heroes/ModelAltar';
import { ModelHero } from '../features/heroes/ModelHero';
import { ModelHeroPower } from '../features/heroes/ModelHeroPower';
import { ModelHeroRecommend } from '../features/heroes/ModelHeroRecommend';
import { ModelLib } from '../features/heroes/ModelLib';
import { ModelBag } from '../items/ModelBag';
import { ModelEmbattle } from '../features/lineup/ModelEmbattle';
import { ModelMaze } from '../features/maze/ModelMaze';
import { ModelMiniGame } from '../features/minigames/ModelMiniGame';
import { ModelMiniSheep } from '../features/minigames/ModelMiniSheep';
import { ModelSheep } from '../features/minigames/tiles/ModelSheep';
import { GameModel } from '../models/GameModel';
import { GameRedModel } from '../navigation/GameRedModel';
import { ModelllPagoda } from '../features/pagoda/ModelllPagoda';
import { ModelBeasts } from '../features/pets/ModelBeasts';
import { ModelFrame } from '../features/player/ModelFrame';
import { ModelGlobal } from '../features/player/ModelGlobal';
import { ModelHead } from '../features/player/ModelHead';
import { ModelPlayerInfo } from '../features/player/ModelPlayerInfo';
import { ModelRole } from '../features/player/ModelRole';
import { ModelOrient } from '../features/recruit/ModelOrient';
import { ModelRecruit } from '../features/recruit/ModelRecruit';
import { ModelRuinExplorers } from '../features/ruinExplorers/ModelRuinExplorers';
import { ModelChat } from '../features/social/chat/ModelChat';
import { ModelFriend } from '../features/social/friends/ModelFriend';
import { ModelMail } from '../features/social/mail/ModelMail';
import { ModelFirstPass } from '../features/social/ranking/ModelFirstPass';
import { ModelFirstPassReward } from '../features/social/ranking/ModelFirstPassReward';
import { ModelRank } from '../features/social/ranking/ModelRank';
import { ModelHeroStone } from '../features/stones/ModelHeroStone';
import { ModelHonour } from '../features/tasks/books/ModelHonour';
import { ModelYearGoods } from '../features/tasks/books/ModelYearGoods';
import { ModelSevenDay } from '../features/tasks/ModelSevenDay';
import { ModelSevenDayTask } from '../features/tasks/ModelSevenDayTask';
import { ModelTask } from '../features/tasks/ModelTask';
import { ModelTaoFight } from '../features/territoryWar/ModelTaoFight';
import { ModelWeapon } from '../features/weapons/ModelWeapon';
import { ModelWitBattle } from '../features/witBattle/ModelWitBattle';
import { RedModelAct } from '../features/activities/RedModelAct';
import { RedModelBeastIsland } from '../features/beastIsland/RedModelBeastIsland';
import { RedModelChickenRun } from '../features/chickenRun/RedModelChickenRun';
import { RedModelFund } from '../features/commerce/funds/RedModelFund';
import { RedModelShop } from '../features/commerce/RedModelShop';
import { RedModelEggUnion } from '../features/eggLeague/RedModelEggUnion';
import { RedModelGodWar } from '../features/godWar/RedModelGodWar';
import { RedModelGodWarCross } from '../features/godWar/RedModelGodWarCross';
import { RedModelHeroRecommend } from '../features/heroes/recommend/RedModelHeroRecommend';
import { RedModelHero } from '../features/heroes/RedModelHero';
import { RedModelRuinExplorer } from '../features/ruinExplorers/RedModelRuinExplorer';
import { RedModelMail } from '../features/social/mail/RedModelMail';

/**
 * The models of all features, under the names by which `GameModel.inst` offers them, such as `GameModel.inst.MRole`.
 * The order matters: a message reaches the models from first to last.
 */
export const allModels = {
  MGlobal: ModelGlobal,
  MRole: ModelRole,
  MHero: ModelHero,
  MHeroPower: ModelHeroPower,
  MMLine: ModelMLine,
  MMBag: ModelBag,
  MLLPagoda: ModelllPagoda,
  MEmbattle: ModelEmbattle,
  MRecruit: ModelRecruit,
  MDailyCopy: ModelDailyCopy,
  MHeroStone: ModelHeroStone,
  MMaze: ModelMaze,
  MWeapon: ModelWeapon,
  MEquip: ModelEquip,
  MEqWear: ModelEqWear,
  MShop: ModelShop,
  MFastShop: ModelFastShop,
  MFPass: ModelFirstPass,
  MFPassReward: ModelFirstPassReward,
  MAbyss: ModelAbyss,
  MCamp: ModelCamp,
  MArena: ModelArena,
  MHead: ModelHead,
  MFrame: ModelFrame,
  MWar: ModelWar,
  MAltar: ModelAltar,
  MMail: ModelMail,
  MTask: ModelTask,
  MArmy: ModelArmy,
  MRank: ModelRank,
  MLib: ModelLib,
  MVip: ModelVip,
  MMissionReward: ModelMissionReward,
  MCharge: ModelCharge,
  MTeHui: ModelTeHui,
  MFund: ModelFund,
  MPInfo: ModelPlayerInfo,
  MSevenDay: ModelSevenDay,
  MSevenDayTask: ModelSevenDayTask,
  MFriend: ModelFriend,
  MHonour: ModelHonour,
  MAct: ModelActivity,
  MFinger: ModelFinger,
  MGift: ModelGift,
  MGuide: ModelGuide,
  MTurntable: ModelTurntable,
  MChat: ModelChat,
  MGodWar: ModelGodWar,
  MGodWarCross: ModelGodWarCross,
  MWitBattle: ModelWitBattle,
  MGoddess: ModelGoddess,
  MBeasts: ModelBeasts,
  MBeastIsland: ModelBeastIsland,
  MPraise: ModelPraise,
  MActFeather: ModelActFeather,
  MChickenRun: ModelChickenRun,
  MActTask: ModelActTask,
  MActCharge: ModelActCharge,
  MActRecruitUp: ModelActRecruitUp,
  MActOpenSerRank: ModelActOpenSerRank,
  MLuckyTurnTable: ModelLucklyTurnTable,
  MArenaPeak: ModelArenaPeak,
  MHeroGift: ModelHeroGift,
  MOrient: ModelOrient,
  MEggUnion: ModelEggUnion,
  MEquipCast: ModelEquipCast,
  MYearGoods: ModelYearGoods,
  MHeroContract: ModelHeroContract,
  MHeroReplace: ModelHeroReplace,
  MRuinExplorers: ModelRuinExplorers,
  MSheep: ModelSheep,
  MArenaMerge: ModelArenaMerage,
  MLimitGift: ModelLimitGift,
  MTaoFight: ModelTaoFight,
  MNewFirstRechange: ModelNewFirstRechange,
  MHeroRecommend: ModelHeroRecommend,
  MEveryRechange: ModelEveryRecharge,
  MBraveTower: ModelBraveTower,
  MCelebrity: ModelCelebrity,
  MMiniGame: ModelMiniGame,
  MPills: ModelPills,
  MMSheep: ModelMiniSheep,
};

/** The models that control the red dots, under the names by which `GameRedModel.inst` offers them */
const allRedModels = {
  MHero: RedModelHero,
  MAct: RedModelAct,
  MShop: RedModelShop,
  MFund: RedModelFund,
  MMail: RedModelMail,
  MGodWar: RedModelGodWar,
  MGodWarCross: RedModelGodWarCross,
  MChickenRun: RedModelChickenRun,
  MBeastIsland: RedModelBeastIsland,
  MEggUnion: RedModelEggUnion,
  MRuinExplorer: RedModelRuinExplorer,
  MHeroRecommend: RedModelHeroRecommend,
};

type InstancesOf<T extends Record<string, new () => object>> = {
  readonly [Name in keyof T]: InstanceType<T[Name]>;
};

declare module '../models/GameModel' {
  interface Models extends InstancesOf<typeof allModels> {}
}
declare module '../navigation/GameRedModel' {
  interface RedModels extends InstancesOf<typeof allRedModels> {}
}

GameModel.classes = allModels;
GameRedModel.classes = allRedModels;
