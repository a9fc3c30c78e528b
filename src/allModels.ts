import { ModelEggUnion } from './eggLeague/ModelEggUnion';
import { ModelGoddess } from './lotteries/ModelGoddess';
import { ModelLucklyTurnTable } from './lotteries/ModelLucklyTurnTable';
import { ModelTurntable } from './lotteries/ModelTurntable';
import { ModelArenaMerage } from './arenas/merged/ModelArenaMerage';
import { ModelActivity } from './activities/ModelActivity';
import { ModelActCharge } from './activities/ModelActCharge';
import { ModelActFeather } from './activities/ModelActFeather';
import { ModelCelebrity } from './activities/fame/ModelCelebrity';
import { ModelActOpenSerRank } from './activities/contests/ModelActOpenSerRank';
import { ModelActRecruitUp } from './activities/ModelActRecruitUp';
import { ModelArenaPeak } from './arenas/peak/ModelArenaPeak';
import { ModelArena } from './arenas/classic/ModelArena';
import { ModelActTask } from './activities/ModelActTask';
import { ModelHeroGift } from './activities/ModelHeroGift';
import { ModelBeastIsland } from './beastIsland/ModelBeastIsland';
import { ModelBraveTower } from './braveTower/ModelBraveTower';
import { ModelCamp } from './camp/ModelCamp';
import { ModelAbyss } from './campaign/abyss/ModelAbyss';
import { ModelMissionReward } from './campaign/missions/ModelMissionReward';
import { ModelMLine } from './campaign/ModelMLine';
import { ModelChickenRun } from './chickenRun/ModelChickenRun';
import { ModelFund } from './commerce/funds/ModelFund';
import { ModelGift } from './commerce/gifts/ModelGift';
import { ModelLimitGift } from './commerce/gifts/ModelLimitGift';
import { ModelCharge } from './commerce/ModelCharge';
import { ModelFastShop } from './commerce/ModelFastShop';
import { ModelShop } from './commerce/ModelShop';
import { ModelEveryRecharge } from './commerce/offers/ModelEveryRecharge';
import { ModelNewFirstRechange } from './commerce/offers/ModelNewFirstRechange';
import { ModelTeHui } from './commerce/offers/ModelTeHui';
import { ModelFinger } from './commerce/recharge/ModelFinger';
import { ModelVip } from './commerce/vip/ModelVip';
import { ModelWar } from './cityWar/ModelWar';
import { ModelDailyCopy } from './dailyCopies/ModelDailyCopy';
import { ModelEquipCast } from './equipment/college/ModelEquipCast';
import { ModelEquip } from './equipment/ModelEquip';
import { ModelEqWear } from './equipment/ModelEqWear';
import { ModelGuide } from './guide/ModelGuide';
import { ModelHeroContract } from './growth/contract/ModelHeroContract';
import { ModelPills } from './growth/pills/ModelPills';
import { ModelHeroReplace } from './growth/replace/ModelHeroReplace';
import { ModelGodWar } from './godWar/ModelGodWar';
import { ModelGodWarCross } from './godWar/ModelGodWarCross';
import { ModelPraise } from './godWar/ModelPraise';
import { ModelArmy } from './guild/ModelArmy';
import { ModelAltar } from './heroes/ModelAltar';
import { ModelHero } from './heroes/ModelHero';
import { ModelHeroPower } from './heroes/ModelHeroPower';
import { ModelHeroRecommend } from './heroes/ModelHeroRecommend';
import { ModelLib } from './heroes/ModelLib';
import { ModelBag } from './items/ModelBag';
import { ModelEmbattle } from './lineup/ModelEmbattle';
import { ModelMaze } from './maze/ModelMaze';
import { ModelMiniGame } from './minigames/ModelMiniGame';
import { ModelMiniSheep } from './minigames/ModelMiniSheep';
import { ModelSheep } from './minigames/tiles/ModelSheep';
import { GameModel } from './models/GameModel';
import { ModelllPagoda } from './pagoda/ModelllPagoda';
import { ModelBeasts } from './pets/ModelBeasts';
import { ModelFrame } from './player/ModelFrame';
import { ModelGlobal } from './player/ModelGlobal';
import { ModelHead } from './player/ModelHead';
import { ModelPlayerInfo } from './player/ModelPlayerInfo';
import { ModelRole } from './player/ModelRole';
import { ModelOrient } from './recruit/ModelOrient';
import { ModelRecruit } from './recruit/ModelRecruit';
import { ModelRuinExplorers } from './ruinExplorers/ModelRuinExplorers';
import { ModelChat } from './social/chat/ModelChat';
import { ModelFriend } from './social/friends/ModelFriend';
import { ModelMail } from './social/mail/ModelMail';
import { ModelFirstPass } from './social/ranking/ModelFirstPass';
import { ModelFirstPassReward } from './social/ranking/ModelFirstPassReward';
import { ModelRank } from './social/ranking/ModelRank';
import { ModelHeroStone } from './stones/ModelHeroStone';
import { ModelHonour } from './tasks/books/ModelHonour';
import { ModelYearGoods } from './tasks/books/ModelYearGoods';
import { ModelSevenDay } from './tasks/ModelSevenDay';
import { ModelSevenDayTask } from './tasks/ModelSevenDayTask';
import { ModelTask } from './tasks/ModelTask';
import { ModelTaoFight } from './territoryWar/ModelTaoFight';
import { ModelWeapon } from './weapons/ModelWeapon';
import { ModelWitBattle } from './witBattle/ModelWitBattle';

/**
 * The models of all features, by the names under which everybody finds them: `GameModel.inst.MRole`. The order counts: of
 * those that hear a message, the one that stands higher hears it first.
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

GameModel.classes = allModels;
