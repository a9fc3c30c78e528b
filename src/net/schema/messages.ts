import type { PSC } from '../../base/PSC';
import type { Fields } from './fields';

/** The fields with which the server opens a board of the merged arena. */
const mergedMatch = {
  xround: 'MatchRound',
  heros: 'repeated MatchHero',
  atk: 'MatchSide',
  def: 'MatchSide',
  own: 'repeated MatchHero',
} as const;

/**
 * The fields of every message: `req` is what the client sends, `resp` what the server answers or pushes. A message
 * without `req` is only ever pushed. The order of the fields determines their numbers on the wire: add new ones at
 * the end.
 */
export const messages = {
  // session and incremental sync
  IncrPills: { resp: { pills: 'repeated PillRecord' } },
  IncrCourse: { resp: { course: 'repeated CourseRecord' } },
  IncrBeastEquip: { resp: { equips: 'repeated PetEquipStock' } },
  IncrEgg: { resp: { eggs: 'repeated EggRecord' } },
  IncrTask7d: { resp: { tasks: 'repeated TaskRecord' } },
  IncrHeroMaps: { resp: { maps: 'repeated HeroMapRecord' } },
  IncrTask: { resp: { tasks: 'repeated TaskRecord' } },
  IncrMail: { resp: { mds: 'repeated MailData' } },
  IncrFrame: { resp: { frames: 'repeated FrameRecord' } },
  IncrHead: { resp: { heads: 'repeated HeadRecord' } },
  IncrRankPlayer: { resp: { melons: 'repeated MilestoneClaim' } },
  IncrRank: { resp: { pioneers: 'repeated PioneerRecord' } },
  IncrEqWear: { resp: { heroEqs: 'repeated EquipWearRecord' } },
  IncrEquip: { resp: { equips: 'repeated EquipStack' } },
  IncrWeapon: { resp: { weapons: 'repeated WeaponRecord' } },
  IncrStone: { resp: { stones: 'repeated StoneRecord' } },
  IncrBag: { resp: { data: 'repeated AssetItem' } },
  IncrHero: { resp: { heros: 'repeated HeroRecord' } },
  PlayerPing: { req: {}, resp: {} },
  PlayerSign: { req: {}, resp: { sign: 'string' } },
  ServerPush: { req: {}, resp: {} },
  PlayerOnline: { req: {}, resp: { intro: 'PlayerIntro' } },
  IncrVerify: { req: { sid: 'int32' }, resp: { data: 'repeated int64' } },
  IncrSync: { req: { sid: 'int32', seqv: 'int32' }, resp: { checksum: 'string', seqv: 'int32' } },
  PlayerCLR: {
    req: {
      distinctId: 'string',
      channel: 'string',
      cpChannel: 'string',
      sharer: 'int32',
      deviceId: 'string',
      openId: 'string',
    },
    resp: {
      playerId: 'int32',
      newplayer: 'int32',
      sign: 'string',
      mlineId: 'int32',
      switchs: 'repeated SwitchEntry',
      pTaskMap: 'map<string, bool>',
      nowTime: 'int32',
    },
  },
  PlayerDLG: { req: { info: 'string', psid: 'int32', inside: 'bool' }, resp: {} },
  PlayerREC: { req: { sign: 'string', psid: 'int32' }, resp: {} },

  // items and wallet
  pushAsset: { resp: { data: 'repeated AssetItem' } },
  showReward: { req: {}, resp: {} },
  saleAsset: { req: { data: 'AssetItem' }, resp: { rewards: 'repeated AssetItem' } },
  useMany: { req: { data: 'repeated AssetItem' }, resp: { rewards: 'repeated AssetItem' } },
  getWallet: { req: {}, resp: { wallet: 'Wallet' } },
  compHero: { req: { data: 'AssetItem' }, resp: { heroes: 'repeated AssetItem' } },
  useAsset: { req: { data: 'AssetItem' }, resp: { rewards: 'repeated AssetItem' } },
  compWeapon: { req: { data: 'AssetItem' }, resp: { weapons: 'repeated AssetItem' } },
  pushMoney: {
    resp: {
      gloryPoint: 'optional int64',
      diligencePoint: 'optional int64',
      compPoint: 'optional int64',
      mazePoint: 'optional int64',
    },
  },

  // player
  PlayerLvExp: { resp: { exp: 'int64', level: 'int32' } },
  ReName: { req: { name: 'string' }, resp: { name: 'string' } },
  ReHead: {
    req: { headId: 'int32', frameId: 'int32' },
    resp: { headId: 'int32', frameId: 'optional int32', frameGetNum: 'optional int32' },
  },
  ServerTime: {
    req: {},
    resp: {
      nowTime: 'optional int32',
      dailyTime: 'optional int32',
      openDays: 'optional int32',
      utcOffset: 'optional int32',
      lang: 'optional string',
      currency: 'optional string',
    },
  },
  KeepAlive: { req: {}, resp: {} },
  OtherLoad: { resp: {} },
  PlayerPower: { resp: { power: 'double' } },
  PlayerBrief: {
    req: { pids: 'repeated int32', vs: 'repeated int32' },
    resp: { intros: 'repeated PlayerIntro' },
  },
  KickPlayer: { resp: {} },
  NewDay: { resp: {} },
  PlayerLook: { req: { pid: 'int32', parm: 'int32' }, resp: { player: 'PlayerCard' } },
  SaveGear: { req: { jiguan: 'int32' }, resp: { jiguan: 'int32' } },
  PlayerHalt: { resp: {} },
  PlayerExp: { resp: {} },
  SaveGuide: { req: { rid: 'string', id: 'string' }, resp: {} },
  PlayerDuel: {
    req: {
      pveRate: 'int32',
      lastPveRate: 'int32',
      pvpRate: 'int32',
      lastPvpRate: 'int32',
      quickPve: 'int32',
      autoComp: 'map<string, int32>',
    },
    resp: {
      pveRate: 'optional int32',
      lastPveRate: 'optional int32',
      pvpRate: 'optional int32',
      lastPvpRate: 'optional int32',
      quickPve: 'optional int32',
      autoCompKeys: 'repeated int32',
      autoCompValues: 'repeated int32',
      duelHost: 'string',
    },
  },
  SystemSwitch: { resp: { switchs: 'repeated SwitchEntry' } },
  PlayerCDK: { resp: { adds: 'repeated AssetItem' } },
  PlayerShare: { req: {}, resp: {} },
  PlayerChatMute: { req: {}, resp: {} },
  PlayerReload: { resp: {} },
  CompletePTask: {
    req: { pTaskName: 'string' },
    resp: { pTaskMap: 'map<string, bool>', adds: 'repeated AssetItem' },
  },
  PlayerSyncData: { req: {}, resp: {} },
  PlayerCloud: { req: { id: 'int32' }, resp: { data: 'repeated HeroSnapshot' } },
  MiniGameInfo: { req: {}, resp: {} },
  MiniGameDown: { req: { type: 'int32', level: 'int32' }, resp: {} },

  // shops
  ShopInfo: { req: {}, resp: { shopIds: 'repeated int32', reds: 'repeated int32' } },
  ShopDetail: {
    req: { shopId: 'int32' },
    resp: { refreshTime: 'int32', shopId: 'int32', goods: 'repeated GoodsRecord' },
  },
  ShopBuy: {
    req: { shopId: 'int32', goodsId: 'int32', num: 'int32' },
    resp: { shopId: 'int32', goodsId: 'int32', bought: 'int32' },
  },
  ShopPush: { resp: { shopIds: 'repeated int32', reds: 'repeated int32' } },
  delShopRed: { req: {}, resp: {} },
  clickShop: { req: {}, resp: {} },

  // heroes
  heroInfo: { req: {}, resp: { buytimes: 'int32', rebornTs: 'int32' } },
  pushHeros: { resp: { heros: 'repeated HeroRecord' } },
  heroLvUp: { req: { eid: 'int32', times: 'int32' }, resp: { hero: 'HeroRecord' } },
  heroStarUp: { req: { list: 'repeated StarUpEntry' }, resp: { heros: 'repeated HeroRecord' } },
  getHero: { resp: { heros: 'repeated HeroRecord' } },
  buyHeroGrid: { req: {}, resp: { buytimes: 'int32' } },
  deleteHero: { resp: { heros: 'repeated int32' } },
  heroReborn: { req: { eid: 'int32' }, resp: { rebornTs: 'int32', rewards: 'repeated AssetItem' } },
  heroReset: { req: { eid: 'int32' }, resp: { hero: 'HeroRecord', rewards: 'repeated AssetItem' } },
  heroResolve: {
    req: { eids: 'repeated int32', parm: 'int32' },
    resp: { parm: 'int32', rewards: 'repeated AssetItem' },
  },
  clearRebornTs: { req: { idx: 'int32' }, resp: { rebornTs: 'int32' } },
  heroLock: { req: { eid: 'int32' }, resp: { hero: 'HeroRecord' } },
  pushHeroMaps: { resp: { maps: 'repeated HeroMapRecord' } },
  heroLook: {
    req: { playerId: 'int32', eid: 'int32', attr: 'repeated double' },
    resp: { detail: 'HeroDetail' },
  },
  showHero: { resp: { id: 'int32', star: 'int32' } },
  heroAwake: {
    req: { eid: 'int32', materials: 'repeated int32', hsoul: 'repeated int32' },
    resp: { hero: 'HeroRecord' },
  },
  claimHeroMapReward: { req: { id: 'int32' }, resp: { id: 'int32', rewards: 'repeated AssetItem' } },

  // equipment
  EquipInfo: { req: {}, resp: { auto: 'int32' } },
  EquipWear: {
    req: { eid: 'int32', id: 'int32' },
    resp: { equips: 'repeated EquipStack', heroEqs: 'EquipWearRecord' },
  },
  EquipOff: { req: { eid: 'int32', id: 'int32' }, resp: { equip: 'EquipStack', heroEqs: 'EquipWearRecord' } },
  EquipOneWear: {
    req: { eid: 'int32', eqs: 'repeated int32' },
    resp: { equips: 'repeated EquipStack', heroEqs: 'EquipWearRecord' },
  },
  EquipOneOff: { req: { eid: 'int32' }, resp: { equips: 'repeated EquipStack', heroEqs: 'EquipWearRecord' } },
  getEquip: { req: {}, resp: { equips: 'repeated EquipStack' } },
  EquipCompose: {
    req: { id: 'int32', num: 'int32' },
    resp: { equips: 'repeated EquipStack', rewards: 'repeated AssetItem' },
  },
  saleEquip: {
    req: { id: 'int32', num: 'int32' },
    resp: { rewards: 'repeated AssetItem', equip: 'EquipStack' },
  },
  pushEquip: { req: {}, resp: { equips: 'repeated EquipStack' } },
  pushEqWear: { req: {}, resp: { heroEqs: 'repeated EquipWearRecord' } },
  EquipOneCompose: {
    req: { id: 'int32' },
    resp: { equips: 'repeated EquipStack', rewards: 'repeated AssetItem' },
  },
  EquipAutoCompose: { req: {}, resp: { auto: 'int32' } },

  // campaign, idle rewards and boards
  MLineInfo: {
    req: {},
    resp: {
      lowPass: 'int32',
      getHookTime: 'int32',
      gChapters: 'repeated int32',
      gPassIds: 'repeated int32',
      eggPoint: 'int32',
      eggPointId: 'int32',
      advSpeed: 'int32',
      diaSpeed: 'int32',
      cardSpeed: 'int32',
    },
  },
  MLineHook: { req: {}, resp: { fixeds: 'repeated AssetItem', randoms: 'repeated AssetItem' } },
  MLGetHook: { req: {}, resp: { getHookTime: 'int32', adds: 'repeated AssetItem' } },
  MLGetGoal: {
    req: { lowPass: 'int32' },
    resp: { gChapters: 'repeated int32', gPassIds: 'repeated int32', adds: 'repeated AssetItem' },
  },
  MLineComp: { req: { lowPass: 'int32' }, resp: { seed: 'repeated int32' } },
  MLineBat: { req: { lowPass: 'int32', xiao: 'string', addStep: 'int32' }, resp: { lowPass: 'int32' } },
  MLineEnd: { req: {}, resp: { adds: 'repeated AssetItem' } },
  BatUrl: { resp: { skip: 'bool', baturl: 'string' } },
  XiaoUrl: { resp: { baturl: 'string' } },
  XiaoLog: { req: { init: 'string', xiao: 'string' }, resp: {} },
  PushEgg: { resp: { eggs: 'repeated EggRecord' } },
  SmashEgg: {
    req: { id: 'int32' },
    resp: { egg: 'EggRecord', eggPoint: 'int32', adds: 'repeated AssetItem' },
  },
  getEggPointReward: {
    req: {},
    resp: { eggPoint: 'int32', eggPointId: 'int32', adds: 'repeated AssetItem' },
  },
  MLineSpeed: {
    req: { ttype: 'int32' },
    resp: { advSpeed: 'int32', diaSpeed: 'int32', cardSpeed: 'int32', adds: 'repeated AssetItem' },
  },
  CompItem: { req: { compItemIds: 'repeated int32' }, resp: { compItemIds: 'repeated int32' } },
  UseCompItem: {
    req: { compItemId: 'int32', pos: 'int32' },
    resp: { pos: 'int32', compItemId: 'int32', compItemIds: 'repeated int32' },
  },
  BatUrls: { resp: { skip: 'bool', baturls: 'repeated string' } },
  XiaoUrls: { req: {}, resp: {} },

  // hero stones
  pushStone: { resp: { stones: 'repeated StoneRecord' } },
  stoneLevelup: {
    req: { stid: 'int32', stids: 'repeated int32', exps: 'repeated AssetItem' },
    resp: { stone: 'StoneRecord', stids: 'repeated int32', old: 'StoneRecord' },
  },
  stoneWear: {
    req: { eid: 'int32', stids: 'repeated int32', sn: 'int32' },
    resp: { wears: 'repeated StoneWearEntry' },
  },
  stoneSell: {
    req: { stids: 'repeated int32' },
    resp: { stids: 'repeated int32', rewards: 'repeated AssetItem' },
  },
  stoneBarter: { req: { id: 'int32' }, resp: {} },
  stoneShow: { resp: { stones: 'repeated StoneRecord' } },
  stoneLock: { req: { stid: 'int32', tag: 'int32' }, resp: { stone: 'StoneRecord', tag: 'int32' } },
  stoneSuit: { req: { eid: 'int32', sn: 'int32' }, resp: { eid: 'int32', sn: 'int32' } },
  stoneHero: { req: {}, resp: { heros: 'repeated HeroStoneTeam' } },
  stonetrans: {
    req: { stids: 'repeated int32' },
    resp: { stids: 'repeated int32', rewards: 'repeated AssetItem' },
  },
  stoneBeyond: { resp: {} },

  // pagoda
  TowerInfo: {
    req: {},
    resp: {
      passId: 'int32',
      mbTime: 'int32',
      buffId: 'int32',
      failCdTime: 'int32',
      tenId: 'int32',
      advNum: 'int32',
    },
  },
  TowerGet: { req: {}, resp: { mbTime: 'int32', adds: 'repeated AssetItem' } },
  TowerBuf: { req: { adv: 'bool' }, resp: { buffId: 'int32', advNum: 'int32' } },
  TowerBat: {
    req: { passId: 'int32', skip: 'bool' },
    resp: { passId: 'int32', cpassId: 'int32', failCdTime: 'int32' },
  },
  TowerEnd: { req: {}, resp: { adds: 'repeated AssetItem' } },
  TowerRec: { req: { passId: 'int32' }, resp: { records: 'repeated TowerRecord' } },
  TowerTen: { req: {}, resp: { tenId: 'int32', adds: 'repeated AssetItem' } },
  TowerCD: { req: { adv: 'bool' }, resp: { failCdTime: 'int32' } },

  // weapons
  pushWeapon: { resp: { weapons: 'repeated WeaponRecord' } },
  weaponLevelup: { req: { wpId: 'int32', times: 'int32' }, resp: { weapon: 'WeaponRecord' } },
  weaponUpgrade: {
    req: { wpId: 'int32', wpgr: 'int32', wpIds: 'repeated int32' },
    resp: { weapon: 'WeaponRecord', wpIds: 'repeated int32', wpgr: 'int32' },
  },
  weaponWash: { req: { wpId: 'int32', locks: 'repeated int32' }, resp: { weapon: 'WeaponRecord' } },
  weaponWear: { req: { eid: 'int32', wpId: 'int32' }, resp: { wears: 'repeated WeaponWearEntry' } },
  weaponReset: { req: { wpId: 'int32' }, resp: { weapon: 'WeaponRecord', rewards: 'repeated AssetItem' } },
  deleteWeapon: { resp: { wpIds: 'repeated int32' } },
  pushWeaponExpire: { resp: { weapons: 'repeated WeaponRecord' } },
  confirmWeaponExpire: { req: { wpId: 'int32' }, resp: {} },

  // teams
  NewTeamUpate: {
    req: { sysId: 'int32', teamKey: 'optional string', teamId: 'int32', team: 'repeated int32' },
    resp: { teamId: 'int32', teamKey: 'optional string', team: 'repeated int32' },
  },
  NewTeamPush: { resp: { teams: 'repeated TeamRecord' } },
  NewTeamGet: { req: { sysId: 'int32' }, resp: { teams: 'repeated TeamRecord' } },
  MultiTeamUpdate: {
    req: { sysId: 'int32', tlist: 'repeated TeamRecord' },
    resp: { tlist: 'repeated TeamRecord' },
  },

  // camp and trials
  CampInfo: {
    req: {},
    resp: { trials: 'repeated CampTrial', passId: 'int32', wakeup: 'int32', headpg: 'int32' },
  },
  CampBat: { req: { passId: 'int32', skip: 'bool' }, resp: {} },
  CampEnd: {
    req: {},
    resp: { rewards: 'repeated AssetItem', passId: 'int32', wakeup: 'int32', headpg: 'int32' },
  },
  TrialUp: { req: { camp: 'int32', buff: 'int32', team: 'repeated int32' }, resp: { trial: 'CampTrial' } },
  TrialCancel: { req: { camp: 'int32' }, resp: { camp: 'int32' } },
  TrialReward: { req: { camp: 'int32' }, resp: { camp: 'int32', rewards: 'repeated AssetItem' } },

  // recruitment
  recruitInfo: { req: {}, resp: { datas: 'repeated RecruitPool', cnt10: 'int32' } },
  recruitHero: {
    req: { rcid: 'int32', times: 'int32', free: 'int32', auto: 'int32' },
    resp: {
      data: 'RecruitPool',
      cnt10: 'int32',
      heroes: 'repeated AssetItem',
      eids: 'repeated int32',
      auto: 'int32',
    },
  },
  recruitReward: {
    req: { rcid: 'int32', score: 'int32' },
    resp: { data: 'RecruitPool', heroes: 'repeated AssetItem' },
  },
  chickenGift: { resp: { adds: 'repeated AssetItem' } },
  recruitBuy: { req: { rcid: 'int32', num: 'int32' }, resp: { adds: 'repeated AssetItem' } },

  // heads and frames of avatars
  HeadPush: { resp: { heads: 'repeated HeadRecord' } },
  FramePush: { resp: { frames: 'repeated FrameRecord' } },
  HeadClick: { req: { headId: 'int32' }, resp: { head: 'HeadRecord' } },
  FrameClick: { req: { frameId: 'int32' }, resp: { frame: 'FrameRecord' } },

  // rankings
  RankInfo: {
    req: { rankTid: 'int32', offset: 'int32', limit: 'int32', args: 'int32' },
    resp: { players: 'repeated RankRecord', rankTid: 'int32' },
  },
  RankPly: { req: { rankTid: 'int32', args: 'int32' }, resp: { player: 'RankRecord' } },
  PushPioneer: { resp: { pioneers: 'repeated PioneerRecord' } },
  PushMelon: { resp: { melons: 'repeated MilestoneClaim' } },
  RankMelon: { req: { rankTid: 'int32', index: 'int32' }, resp: { adds: 'repeated AssetItem' } },
  RankPage: { req: { rankTids: 'repeated int32' }, resp: { firsts: 'repeated RankFirst' } },
  RankAllMelon: { req: { rankTid: 'int32' }, resp: { adds: 'repeated AssetItem' } },

  // mail
  MailPush: { resp: { mds: 'repeated MailData' } },
  MailRead: { req: { emId: 'int32' }, resp: { ms: 'MailStatus' } },
  MailGetReward: { req: { emId: 'int32' }, resp: { ms: 'MailStatus', rewards: 'repeated AssetItem' } },
  MailGetAllReward: { req: {}, resp: { mss: 'repeated MailStatus', rewards: 'repeated AssetItem' } },
  MailDelAllRead: { req: {}, resp: { deleted: 'repeated int32' } },
  MailAllRead: { req: {}, resp: { mss: 'repeated MailStatus' } },

  // daily copies
  DCopyInfo: {
    req: { dct: 'int32' },
    resp: { dct: 'int32', passIds: 'repeated int32', use: 'int32', buy: 'int32' },
  },
  DCopyBat: {
    req: { passId: 'int32', skip: 'bool' },
    resp: { passId: 'int32', passIds: 'repeated int32', use: 'int32' },
  },
  DCopyEnd: { req: {}, resp: { adds: 'repeated AssetItem' } },
  DCopyMop: { req: { passId: 'int32' }, resp: { passId: 'int32', use: 'int32', adds: 'repeated AssetItem' } },
  DCopyBuy: { req: { dct: 'int32' }, resp: { dct: 'int32', buy: 'int32' } },
  DCopyDef: {
    req: { passId: 'int32' },
    resp: { passId: 'int32', team: 'repeated int32', heros: 'repeated DefenceHero' },
  },

  // tasks and achievements
  TaskInfo: {
    req: {},
    resp: {
      dayNextTime: 'int32',
      weekNextTime: 'int32',
      dayBoxes: 'repeated int32',
      achExp: 'int32',
      dayPoint: 'int32',
      dawnMlineId: 'int32',
      achRewards: 'repeated int32',
    },
  },
  PushManyTask: { resp: { tasks: 'repeated TaskRecord' } },
  PushOneTask: { resp: { task: 'TaskRecord' } },
  getTaskAward: { req: { id: 'int32' }, resp: { rewards: 'repeated AssetItem' } },
  deleteTask: { resp: { ids: 'repeated int32' } },
  TaskBoxReward: {
    req: { score: 'int32', adv: 'bool' },
    resp: { dayBoxes: 'repeated int32', rewards: 'repeated AssetItem' },
  },
  PushTaskInfo: { resp: { achExp: 'optional int32', dayPoint: 'optional int32' } },
  getAchieveReward: { req: { lv: 'int32' }, resp: { lv: 'int32', adds: 'repeated AssetItem' } },

  // maze
  MazeInfo: {
    req: {},
    resp: {
      mazeId: 'int32',
      tiles: 'repeated MazeTile',
      walks: 'repeated int32',
      equips: 'repeated int32',
      heros: 'repeated HeroBrief',
      xyz: 'int32',
      pbox: 'int32',
      life: 'MazeMaterials',
      reset: 'int32',
      red: 'int32',
    },
  },
  Maze1Step: { req: { tile: 'int32' }, resp: { tile: 'int32' } },
  Maze2Step: {
    req: { tile: 'int32', index: 'int32', skip: 'bool' },
    resp: { tile: 'int32', index: 'int32', life: 'MazeMaterials', isWin: 'int32' },
  },
  MazeLife: { req: {}, resp: { life: 'MazeMaterials', adds: 'repeated AssetItem' } },
  MazePass: {
    req: {},
    resp: { mazeId: 'int32', tiles: 'repeated MazeTile', pbox: 'int32', walks: 'repeated int32' },
  },
  MazePBox: { req: {}, resp: { pbox: 'int32', adds: 'repeated AssetItem' } },
  MazeLook: {
    req: { tile: 'int32' },
    resp: {
      tile: 'int32',
      adds: 'repeated AssetItem',
      equips: 'repeated int32',
      heros: 'repeated HeroBrief',
      shops: 'repeated GoodsRecord',
      team: 'repeated int32',
    },
  },
  MazeEnter: { req: {}, resp: { red: 'int32' } },

  // arena
  ArenaInfo: {
    req: {},
    resp: { season: 'int32', score: 'int32', fightNum: 'int32', records: 'repeated ArenaRecord' },
  },
  PushArenaInfo: {
    req: {},
    resp: { season: 'optional int32', score: 'optional int32', fightNum: 'optional int32' },
  },
  GetArenaRival: { req: {}, resp: { rival: 'repeated ArenaRival' } },
  GetRivalTeam: { req: { tpid: 'int32' }, resp: { team: 'repeated int32', heros: 'repeated HeroBrief' } },
  ArenaChallenge: {
    req: { tpid: 'int32', pos: 'int32', skip: 'bool' },
    resp: { score: 'int32', fightNum: 'int32', record: 'ArenaRecord' },
  },
  ArenaReward: { req: { pos: 'int32' }, resp: { pos: 'int32', items: 'repeated AssetItem' } },

  // fast shop
  FastShopInfo: { req: {}, resp: { records: 'repeated QuickBuyRecord' } },
  buyFast: { req: { id: 'int32', num: 'int32' }, resp: { record: 'QuickBuyRecord' } },

  // abyss
  AbyssInfo: { req: {}, resp: { passIds: 'repeated int32', rtime: 'int32', paidIds: 'repeated int32' } },
  AbyssComp: {
    req: { passId: 'int32', adv: 'bool' },
    resp: { seeds: 'repeated int32', paidIds: 'repeated int32' },
  },
  AbyssBat: {
    req: { passId: 'int32', xiao: 'string', addStep: 'int32' },
    resp: { passIds: 'repeated int32', paidIds: 'repeated int32' },
  },
  AbyssEnd: { req: {}, resp: { adds: 'repeated AssetItem' } },
  AbyssRTime: { resp: { rtime: 'int32' } },

  // altar
  AltarInfo: { req: {}, resp: { guards: 'repeated int32', altars: 'repeated AltarSlot' } },
  UnlockAltar: { req: {}, resp: { altar: 'AltarSlot' } },
  UpAltar: { req: { aid: 'int32', eid: 'int32' }, resp: { altar: 'AltarSlot' } },
  DownAltar: { req: { aid: 'int32', args: 'int32' }, resp: { altar: 'AltarSlot' } },
  ClearAlterCd: { req: { aid: 'int32' }, resp: { altar: 'AltarSlot' } },
  PushAltars: { resp: { altars: 'repeated AltarSlot' } },

  // city war
  WarInfo: { req: {}, resp: { wshops: 'repeated WarMapShop', isCross: 'int32' } },
  WarShops: { req: { wsIds: 'repeated int32' }, resp: { wshops: 'repeated WarShop' } },
  WarCapture: { req: { wsId: 'int32', skip: 'bool' }, resp: { wsId: 'int32', cdTsp: 'int32' } },
  WarRefresh: { req: {}, resp: { wsIds: 'repeated int32' } },
  WarHarry: { req: { wsId: 'int32', skip: 'bool' }, resp: { harCnt: 'int32' } },
  WarHarEnd: { req: {}, resp: { adds: 'repeated AssetItem' } },
  WarClear: { req: {}, resp: { cdTsp: 'int32', cdCnt: 'int32' } },
  WarLogs: { req: { id: 'int32' }, resp: { logs: 'repeated WarLog' } },
  WarSearch: { req: { playerId: 'int32' }, resp: { wsId: 'int32' } },
  WarDefInfo: {
    req: { wsId: 'int32' },
    resp: { team: 'repeated int32', heros: 'repeated HeroBrief', power: 'double' },
  },
  WarNewDay: { resp: {} },
  WarSelfInfo: {
    req: {},
    resp: { cdTsp: 'int32', cdCnt: 'int32', harCnt: 'int32', wsId: 'int32', logRedPoint: 'int32' },
  },
  WarUpdate: { resp: { wsIds: 'repeated int32' } },

  // guild
  ArmyInfo: { req: {}, resp: {} },
  PushArmyInfo: {
    resp: {
      army: 'ArmyRecord',
      post: 'int32',
      donates: 'repeated int32',
      boxes: 'repeated int32',
      bossNum: 'int32',
      bossReward: 'int32',
    },
  },
  PushArmyOther: { resp: { applys: 'repeated int32', leaveTime: 'int32' } },
  ArmyBrief: { req: { ids: 'repeated int32', vs: 'repeated int32' }, resp: { armys: 'repeated ArmyIntro' } },
  ArmySearch: { req: { name: 'string' }, resp: { armys: 'repeated ArmyIntro' } },
  CreateArmy: { req: { name: 'string', joinType: 'int32', joinLv: 'int32', flag: 'int32' }, resp: {} },
  ArmySet: { req: { joinType: 'int32', joinLv: 'int32', flag: 'int32' }, resp: {} },
  ApplyArmy: { req: { armyId: 'int32', args: 'int32' }, resp: { op: 'int32', armyId: 'int32' } },
  JoinArmy: { req: { pid: 'int32', args: 'int32' }, resp: {} },
  OneKeyJoinArmy: { req: { args: 'int32' }, resp: {} },
  ArmyAppoint: { req: { pid: 'int32' }, resp: {} },
  ArmyTransfer: { req: { pid: 'int32' }, resp: { post: 'int32' } },
  ArmyLeave: { req: { pid: 'int32' }, resp: { pid: 'int32' } },
  QuitArmy: { req: {}, resp: {} },
  PushLeaveArmy: { resp: { applys: 'repeated int32', leaveTime: 'int32' } },
  ArmyImpeach: { req: {}, resp: {} },
  ArmyDissolve: { req: {}, resp: { dissolveTime: 'int32' } },
  ArmyApplyList: { req: {}, resp: { applys: 'repeated int32' } },
  ArmyMemberList: { req: {}, resp: { members: 'repeated ArmyMember' } },
  PushArmyApply: { resp: { armyId: 'int32' } },
  ArmyPostChanged: { resp: { post: 'int32' } },
  ArmyDonate: { req: { args: 'int32' }, resp: { donates: 'repeated int32' } },
  ArmyScoreBox: { req: { args: 'int32' }, resp: { boxes: 'repeated int32', rewards: 'repeated AssetItem' } },
  PushArmyDonate: { resp: { donates: 'repeated int32', boxes: 'repeated int32' } },
  ArmyInfoChanged: {
    resp: {
      lv: 'optional int32',
      exp: 'optional int32',
      joinType: 'optional int32',
      joinLv: 'optional int32',
      flag: 'optional int32',
      score: 'optional int32',
      donateNum: 'optional int32',
      boss: 'optional int32',
      bossHp: 'optional double',
      bossRefresh: 'optional int32',
      leaderlogoutTime: 'optional int32',
      announce: 'string',
      preboss: 'optional int32',
      weekNum: 'optional int32',
    },
  },
  PushScoreBox: { resp: { boxes: 'repeated int32' } },
  SetArmyAnnounce: { req: { str: 'string' }, resp: {} },
  ArmyEvent: { req: {}, resp: { events: 'repeated ArmyEventRecord' } },
  ArmyBossReward: { req: {}, resp: { bossReward: 'int32', rewards: 'repeated AssetItem' } },
  ArmyBossChanged: { resp: { bossReward: 'optional int32', bossNum: 'optional int32' } },
  ChallengeArmyBoss: { req: { skip: 'bool' }, resp: { bossNum: 'int32' } },
  ArmyBossEnd: { req: {}, resp: { rewards: 'repeated AssetItem' } },

  // coin purchase
  FingerInfo: { req: {}, resp: { states: 'repeated int32' } },
  BuyCoin: { req: { idx: 'int32' }, resp: { idx: 'int32', state: 'int32', rewards: 'repeated AssetItem' } },

  // VIP
  VipInfo: {
    req: {},
    resp: {
      lv: 'int32',
      exp: 'int32',
      dailyReward: 'repeated int32',
      lvReward: 'repeated int32',
      customer: 'CustomerService',
    },
  },
  VipLevelReward: { req: { lv: 'int32' }, resp: { lv: 'int32', rewards: 'repeated AssetItem' } },
  VipDailyReward: {
    req: { lv: 'int32' },
    resp: { dailyReward: 'repeated int32', rewards: 'repeated AssetItem' },
  },
  VipPopWin: { resp: { customer: 'CustomerService' } },

  // missions for heroes
  OfferInfo: { req: {}, resp: { tasks: 'repeated OfferMission' } },
  OfferLock: { req: { id: 'int32' }, resp: { task: 'OfferMission' } },
  OfferRefresh: { req: {}, resp: { tasks: 'repeated OfferMission' } },
  OfferSpeed: { req: { id: 'int32', adv: 'bool' }, resp: { task: 'OfferMission' } },
  OfferAdd: { req: { index: 'int32' }, resp: { task: 'OfferMission' } },
  OfferBegin: { req: { id: 'int32', eids: 'repeated int32' }, resp: { task: 'OfferMission' } },
  OfferDone: { req: { id: 'int32' }, resp: { id: 'int32', adds: 'repeated AssetItem' } },
  OfferEnd: { resp: { task: 'OfferMission' } },

  // friends
  FrdInfo: {
    req: {},
    resp: { claim: 'int32', donate: 'int32', rejNames: 'repeated string', frds: 'repeated FriendRecord' },
  },
  FrdAskList: { req: {}, resp: { asks: 'repeated FriendRequest' } },
  FrdRec: { req: {}, resp: { frdIds: 'repeated int32' } },
  FrdAsk: { req: { playerId: 'int32' }, resp: { playerId: 'int32' } },
  FrdAgree: { req: { playerId: 'int32' }, resp: { frdId: 'int32' } },
  FrdRefuse: { req: { playerId: 'repeated int32' }, resp: { frdId: 'int32' } },
  FrdClose: { req: {}, resp: {} },
  FrdRemove: { req: { playerId: 'int32' }, resp: { frdId: 'int32' } },
  FrdSearch: { req: { text: 'string' }, resp: { frds: 'repeated FriendSearchResult' } },
  FrdDonate: {
    req: { playerIds: 'repeated int32' },
    resp: { donate: 'int32', frds: 'repeated FriendRecord' },
  },
  FrdClaim: {
    req: { playerIds: 'repeated int32' },
    resp: { claim: 'int32', frds: 'repeated FriendRecord', adds: 'repeated AssetItem' },
  },
  FrdAdd: { resp: { frd: 'FriendRecord' } },
  FrdAskAdd: { resp: { ask: 'FriendRequest' } },
  FrdUpdate: { resp: { frds: 'repeated FriendRecord' } },
  PushFrdRemove: { resp: { playerId: 'int32' } },
  PushFrdReject: { resp: { pname: 'string' } },
  AckFrdReject: { req: {}, resp: {} },

  // funds
  fundInfo: {
    req: {},
    resp: {
      bought: 'repeated int32',
      grow: 'repeated int32',
      tower: 'repeated int32',
      beast: 'repeated int32',
      stone: 'repeated int32',
    },
  },
  fundGet: {
    req: { ftype: 'int32', idx: 'int32' },
    resp: { ftype: 'int32', idx: 'int32', rewards: 'repeated AssetItem' },
  },
  fundBuy: { resp: { ftype: 'int32' } },

  // recharge and gift packs
  CheckRecharge: {
    req: { ctype: 'int32', cid: 'int32', aid: 'int32', channel: 'string', platform: 'string' },
    resp: { orderId: 'string' },
  },
  CancleRecharge: { req: { orderId: 'string' }, resp: {} },
  Recharge: { req: { orderId: 'string', rmb: 'double' }, resp: {} },
  RechargeReward: { resp: { rewards: 'repeated AssetItem' } },
  RechargeConfirm: { req: {}, resp: {} },
  pCardInfo: { req: {}, resp: { pCardHang: 'int32', pCard7: 'int32', pCard30: 'int32' } },
  pGiftInfo: { req: {}, resp: { gifts: 'repeated PushGiftRecord' } },
  pGiftGetReward: { req: { gid: 'int32' }, resp: { gift: 'PushGiftRecord', rewards: 'repeated AssetItem' } },
  pGiftClose: { resp: { gifts: 'repeated int32' } },
  pGiftBuyFree: { req: { gid: 'int32' }, resp: { rewards: 'repeated AssetItem' } },
  lostGiftInfo: { req: {}, resp: { id: 'int32', nexts: 'repeated int32', status: 'int32' } },

  // special offers
  TehuiInfo: {
    req: {},
    resp: { items: 'repeated SpecialOfferCount', dayTick: 'int32', weekTick: 'int32', monthTick: 'int32' },
  },
  getTehuiGift: { req: { id: 'int32' }, resp: { rewards: 'repeated AssetItem' } },

  // first recharge
  TyroInfo: { resp: { openTsp: 'int32', bought: 'int32', gains: 'repeated int32', gainTsp: 'int32' } },
  TyroGain: {
    req: { index: 'int32' },
    resp: { index: 'int32', gainTsp: 'int32', adds: 'repeated AssetItem' },
  },
  TyroBuy: { resp: { bought: 'int32' } },

  // reward books
  GloryInfo: {
    req: {},
    resp: {
      glory: 'HankbookRecord',
      diligence: 'HankbookRecord',
      comp: 'HankbookRecord',
      maze: 'HankbookRecord',
    },
  },
  getGloryRewards: { req: { gtype: 'int32' }, resp: { rewards: 'repeated AssetItem' } },
  GloryBuyPoint: {
    req: { proId: 'int32', subId: 'int32', num: 'int32' },
    resp: { rewards: 'repeated AssetItem' },
  },

  // seven-day rewards
  SevenRewardInfo: { req: {}, resp: { days: 'int32', status: 'int32' } },
  SevenRewardGet: { req: {}, resp: { rewards: 'repeated AssetItem' } },

  // activities
  ActivityList: { req: {}, resp: {} },
  ActivityOpen: { resp: { ainfo: 'ActivityRecord' } },
  ActivityClose: { resp: { aid: 'int32', atype: 'int32' } },
  ActivityRedpoint: { req: { aid: 'int32' }, resp: {} },
  ActivityNewRed: { resp: { reds: 'repeated ActivityRed' } },

  // seven-day tasks
  Task7dInfo: {
    req: {},
    resp: { openTsp: 'int32', score: 'int32', ids: 'repeated int32', gifts: 'repeated int32' },
  },
  Task7dPush: { resp: { tasks: 'repeated TaskRecord' } },
  Task7dAward: { req: { id: 'int32' }, resp: { score: 'int32', adds: 'repeated AssetItem' } },
  Task7dDel: { resp: { ids: 'repeated int32' } },
  Task7dBox: { req: { id: 'int32' }, resp: { id: 'int32', adds: 'repeated AssetItem' } },
  Task7dGift: { req: { id: 'int32' }, resp: { id: 'int32', adds: 'repeated AssetItem' } },
  Task7dClosed: { resp: {} },

  // daily wheel
  WheelInfo: { req: {}, resp: { cnt: 'int32', mlineId: 'int32' } },
  getWheelAward: { req: { adv: 'int32' }, resp: { cnt: 'int32', adds: 'repeated AssetItem', idx: 'int32' } },

  // advertisements
  advInfo: {
    req: {},
    resp: { dayStep: 'int32', advCount: 'int32', advSkip: 'int32', xiaoReset: 'repeated BoardReset' },
  },
  addXiaoStep: { req: {}, resp: { dayStep: 'int32' } },
  advLook: { req: {}, resp: { advCount: 'int32' } },
  advXiaoReset: {
    req: { battleType: 'int32', passId: 'int32' },
    resp: { battleType: 'int32', passId: 'int32' },
  },
  costAdvItem: { req: {}, resp: {} },
  AdvVipSkip: { req: {}, resp: { advSkip: 'int32' } },

  // chat
  chatFrdInfo: { req: {}, resp: { msgs: 'repeated ChatMessage' } },
  chatFrdSend: { req: { sn: 'string', msg: 'string' }, resp: {} },
  chatFrdPush: { resp: { msg: 'ChatMessage' } },
  chatArmyInfo: { req: {}, resp: { msgs: 'repeated ChatMessage' } },
  chatArmySend: { req: { msg: 'string' }, resp: {} },
  chatArmyPush: { resp: { msg: 'ChatMessage' } },
  chatNoticeInfo: { req: {}, resp: { msgs: 'repeated ChatNotice' } },
  chatNoticePush: { resp: { msg: 'ChatNotice' } },
  chatExpiredPush: { resp: { ct: 'int32', id: 'int32' } },
  chatDel: { resp: { ct: 'int32', ids: 'repeated int32' } },

  // god war
  GodWarInfo: {
    req: {},
    resp: {
      opentime: 'int32',
      isdueling: 'int32',
      nowEndtime: 'int32',
      state: 'int32',
      redpoint: 'int32',
      isCanGet: 'int32',
    },
  },
  GodWarGuess: {
    req: { pos: 'int32', advertise: 'int32', costType: 'int32' },
    resp: { guess: 'GodWarGuessRecord' },
  },
  GodWarLogs: { req: { pos: 'int32' }, resp: { logs: 'repeated GodWarLog' } },
  GodWarRedPoint: { req: {}, resp: { redpoint: 'int32' } },
  GodWarMapInfo: { req: {}, resp: { maps: 'repeated GodWarPosition' } },
  GodWarGuessInfo: { req: {}, resp: { guess: 'repeated GodWarGuessRecord' } },
  GodWarMapChange: { resp: {} },
  GodWarGuessChange: { resp: {} },
  GodWarInfoChange: { resp: {} },
  GodWarGuessRed: { req: {}, resp: { guessRed: 'int32' } },
  GodWarGuessAward: { req: {}, resp: { adds: 'repeated AssetItem' } },

  // texts that run across the screen
  addMarq: { resp: { marqs: 'repeated MarqueeRecord' } },
  delMarq: { resp: { marqId: 'int32' } },

  // battle of wits
  WitBattleInfo: { req: { aid: 'int32', cross: 'int32' }, resp: { info: 'WitBattleState' } },
  WitBattleComp: {
    req: { xiao: 'string', aid: 'int32', cross: 'int32' },
    resp: {
      aid: 'int32',
      power: 'double',
      duelHero: 'repeated MergedPieces',
      team: 'repeated int32',
      buffer: 'repeated int32',
    },
  },
  WitBattleChange: {
    req: { aid: 'int32', cross: 'int32' },
    resp: { aid: 'int32', cnt: 'int32', adds: 'repeated AssetItem', damage: 'double' },
  },
  WitBattleAddComp: {
    req: { aid: 'int32', cross: 'int32' },
    resp: { advCount: 'int32', aid: 'int32', compCnt: 'int32' },
  },
  WitBattleSubComp: { req: { aid: 'int32', cross: 'int32' }, resp: { aid: 'int32', compCnt: 'int32' } },

  // scheduled activities
  SchedActivityList: { req: {}, resp: {} },
  SchedActivityOpen: { req: {}, resp: {} },
  SchedActivityClose: { req: {}, resp: {} },
  SchedActivityRedpoint: { req: {}, resp: {} },
  SActHeroGiftInfo: { req: {}, resp: {} },
  SActHeroGiftReward: { req: {}, resp: {} },
  SActHeroGiftPush: { req: {}, resp: {} },
  SActCustomizedInfo: { req: {}, resp: {} },
  SActCustomizedSelect: { req: {}, resp: {} },
  SActCustomizedPush: { req: {}, resp: {} },
  SActCustomizedFree: { req: {}, resp: {} },

  // pets
  BeastsLoftInfo: { req: {}, resp: { info: 'repeated PetRecord' } },
  BeastsLoftBtLvUp: { req: { beastId: 'int32' }, resp: { beastId: 'int32', lv: 'int32' } },
  BeastsLoftEqLvUp: {
    req: { beastId: 'int32', equipId: 'int32' },
    resp: { beastId: 'int32', equipId: 'int32', lv: 'int32' },
  },
  BeastsLoftEqStUp: {
    req: { beastId: 'int32', equipId: 'int32', num: 'int32' },
    resp: {
      beastId: 'int32',
      equipId: 'int32',
      starPos: 'int32',
      doubleRate: 'int32',
      star: 'int32',
      numlist: 'repeated int32',
    },
  },
  BeastsLoftEquip: {
    req: { beastId: 'int32', equipId: 'int32' },
    resp: { beastId: 'int32', equip: 'PetEquipState' },
  },
  BeastsLoftEqResolve: { req: { equips: 'repeated int32' }, resp: { adds: 'repeated AssetItem' } },
  PushBeastEquip: { resp: { equips: 'repeated PetEquipStock' } },

  // the goddess's cards
  GoddessInfo: {
    req: { aid: 'int32' },
    resp: {
      aid: 'int32',
      score: 'int32',
      refresh: 'int32',
      cards: 'repeated GoddessCard',
      wrec: 'DrawNotice',
    },
  },
  GoddessNotice: {
    req: { aid: 'int32' },
    resp: { aid: 'int32', mrecs: 'repeated int32', wrecs: 'repeated DrawNotice' },
  },
  PushGoddessNotice: { resp: { aid: 'int32', wrec: 'DrawNotice' } },
  GoddessDraw: {
    req: { aid: 'int32', poses: 'repeated int32' },
    resp: {
      aid: 'int32',
      score: 'int32',
      refresh: 'int32',
      cards: 'repeated GoddessCard',
      adds: 'repeated AssetItem',
    },
  },
  GoddessRefresh: {
    req: { aid: 'int32' },
    resp: { aid: 'int32', refresh: 'int32', cards: 'repeated GoddessCard' },
  },
  GoddessScoreReward: {
    req: { aid: 'int32' },
    resp: { aid: 'int32', score: 'int32', adds: 'repeated AssetItem' },
  },
  PushGoddessRefresh: { resp: { aid: 'int32', refresh: 'int32' } },

  // the chick among the achievements
  chickInfo: { req: {}, resp: { chickAdv: 'int32', chickJoy: 'int32', chickPgs: 'repeated int32' } },
  chickPgs: { req: { id: 'int32' }, resp: { chickPgs: 'repeated int32', adds: 'repeated AssetItem' } },
  chickTease: {
    req: { id: 'int32' },
    resp: { chickJoy: 'int32', chickAdv: 'int32', addJoy: 'int32', adds: 'repeated AssetItem' },
  },

  // beast island
  BeastIslandInfo: {
    req: {},
    resp: {
      ceng: 'int32',
      energy: 'int32',
      enetsp: 'int32',
      enebuy: 'int32',
      pldused: 'int32',
      plds: 'repeated IslandSearch',
      achs: 'repeated int32',
    },
  },
  BeastAchieveReward: { req: { id: 'int32' }, resp: { id: 'int32', adds: 'repeated AssetItem' } },
  BeastPlunder: {
    req: { id: 'int32', dtime: 'int32', teams: 'repeated int32' },
    resp: { pldused: 'int32', pld: 'IslandSearch' },
  },
  BeastPlunderCancel: {
    req: { id: 'int32' },
    resp: { pldused: 'int32', pld: 'IslandSearch', adds: 'repeated AssetItem' },
  },
  BeastPlunderAdd: { req: { id: 'int32' }, resp: { pld: 'IslandSearch' } },
  BeastPlunderBox: { req: { id: 'int32' }, resp: { pld: 'IslandSearch', adds: 'repeated AssetItem' } },
  BeastPlunderReward: {
    req: { id: 'int32' },
    resp: { pldused: 'int32', pld: 'IslandSearch', adds: 'repeated AssetItem' },
  },
  PushBeastIslandEnergy: {
    req: {},
    resp: { energy: 'optional int32', enetsp: 'optional int32', enebuy: 'optional int32' },
  },
  BeastIslandBat: { req: { ceng: 'int32' }, resp: { ceng: 'int32' } },
  BeastIslandEnd: {
    req: {},
    resp: { adds: 'repeated AssetItem', mvp: 'MvpRecord', results: 'repeated int32' },
  },
  BeastIslandRec: {
    req: { ceng: 'int32' },
    resp: { cnt: 'int32', pass1st: 'IslandPassRecord', passpower: 'IslandPassRecord' },
  },
  BeastIslandBuyEnergy: { req: { cnt: 'int32' }, resp: { adds: 'repeated AssetItem' } },

  // worship of pets
  WorshipInfo: { req: {}, resp: { freeTime: 'int32' } },
  WorshipDraw: {
    req: { times: 'int32', free: 'int32' },
    resp: { freeTime: 'int32', adds: 'repeated AssetItem' },
  },

  // activity tasks, recharge, recruitment, ranking and hero gifts
  ActTaskInfo: { req: { aid: 'int32' }, resp: { aid: 'int32', tasks: 'repeated ActivityTask' } },
  ActTaskPush: { resp: { aid: 'int32', tasks: 'repeated ActivityTask' } },
  ActTaskReward: { req: { aid: 'int32', tid: 'int32' }, resp: { adds: 'repeated AssetItem' } },
  ActTaskPg: { resp: { aid: 'int32', pg: 'double' } },
  ActTaskSelect: { req: { aid: 'int32', id: 'int32', pr: 'repeated int32' }, resp: {} },
  ActRechargeInfo: { req: { aids: 'repeated int32' }, resp: { acts: 'repeated ActivityRecharge' } },
  ActRechargeReward: { req: { aid: 'int32' }, resp: { adds: 'repeated AssetItem' } },
  ActRecruitInfo: {
    req: { aid: 'int32' },
    resp: {
      aid: 'int32',
      upid: 'int32',
      likes: 'repeated int32',
      stars: 'repeated RecruitOfferLikes',
      times: 'int32',
    },
  },
  ActRecruitSelect: { req: { aid: 'int32', upid: 'int32' }, resp: { aid: 'int32', upid: 'int32' } },
  ActRecruitLike: {
    req: { id: 'int32' },
    resp: { aid: 'int32', likes: 'repeated int32', stars: 'repeated RecruitOfferLikes' },
  },
  ActRankPg: { resp: { aid: 'int32', pg: 'double' } },
  ActRankInfo: {
    req: { aid: 'int32', cross: 'int32' },
    resp: { aid: 'int32', cdTsp: 'int32', rewards: 'repeated AssetItem' },
  },
  ActRankBox: { req: { aid: 'int32', cross: 'int32' }, resp: { adds: 'repeated AssetItem' } },
  ActHeroGiftInfo: { req: {}, resp: { aid: 'int32', heroIds: 'repeated HeroStar' } },
  ActHeroGiftReward: { req: {}, resp: { adds: 'repeated AssetItem' } },
  ActHeroGiftPush: { resp: { heroIds: 'repeated HeroStar' } },

  // gifts of the player's choice, feathers, lucky wheel and egg league
  ActCustomizedInfo: { req: { aids: 'repeated int32' }, resp: { acts: 'repeated CustomizedGifts' } },
  ActCustomizedSelect: { req: { aid: 'int32', id: 'int32', pr: 'repeated int32' }, resp: {} },
  ActCustomizedPush: { resp: { aid: 'int32', gifts: 'repeated CustomizedGift' } },
  ActCustomizedFree: { req: { aid: 'int32', id: 'int32' }, resp: { adds: 'repeated AssetItem' } },
  ActFeatherInfo: { req: { aid: 'int32' }, resp: { aid: 'int32', discount: 'int32' } },
  ActTurntableInfo: { req: { aids: 'repeated int32' }, resp: { infos: 'repeated TurntableInfo' } },
  PushTurntableNotice: { resp: { wrecs: 'repeated TurntableNewest' } },
  TurntableNotice: {
    req: { aid: 'int32' },
    resp: { aid: 'int32', mrecs: 'repeated int32', wrecs: 'repeated DrawNotice' },
  },
  TurntableDraw: {
    req: { aid: 'int32', times: 'int32' },
    resp: {
      aid: 'int32',
      ids: 'repeated int32',
      freetsp: 'int32',
      freeused: 'int32',
      buynum: 'int32',
      dayDrawNum: 'int32',
    },
  },
  PushTurntablePool: {
    req: { aid: 'int32' },
    resp: { aid: 'int32', diamondPool: 'int64', nextAddTime: 'int32' },
  },
  PushTurntableFreeused: { resp: { aid: 'int32', freeused: 'int32', dayDrawNum: 'int32' } },
  TurntableDrawEnd: { req: { aid: 'int32' }, resp: { adds: 'repeated AssetItem' } },
  TurntableBuy: { req: { aid: 'int32', num: 'int32' }, resp: { adds: 'repeated AssetItem' } },
  EggLeagueInfo: {
    req: { aid: 'int32', cross: 'int32' },
    resp: {
      aid: 'int32',
      camp: 'int32',
      tsp: 'int32',
      tools: 'repeated int32',
      selary: 'repeated RewardChoice',
      bosses: 'repeated EggLeagueBoss',
      rrecs: 'repeated EggLeagueRaffle',
      dayDrawNum: 'int32',
    },
  },
  EggLeagueChooseCamp: { req: { aid: 'int32', cross: 'int32' }, resp: { aid: 'int32', camp: 'int32' } },
  EggLeagueDraw: {
    req: { aid: 'int32', times: 'int32', cross: 'int32' },
    resp: {
      aid: 'int32',
      tsp: 'int32',
      tools: 'repeated int32',
      dayDrawNum: 'int32',
      ret: 'repeated int32',
      adds: 'repeated AssetItem',
    },
  },
  EggLeagueSelect: {
    req: { aid: 'int32', id: 'int32', index: 'int32', cross: 'int32' },
    resp: { aid: 'int32', sel: 'RewardChoice' },
  },
  EggLeaguePushTools: { resp: { aid: 'int32', tools: 'repeated int32', dayDrawNum: 'int32' } },
  EggLeagueUseTools: {
    req: { aid: 'int32', type: 'int32', cross: 'int32' },
    resp: { aid: 'int32', tools: 'repeated int32', type: 'int32' },
  },
  EggLeagueAtk: {
    req: { aid: 'int32', useAll: 'int32', cross: 'int32' },
    resp: { adds: 'repeated AssetItem' },
  },
  EggLeaguePushBoss: { resp: { aid: 'int32', boss: 'EggLeagueBoss' } },
  EggLeaguePushRrec: { resp: { aid: 'int32', rrecs: 'repeated EggLeagueRaffle' } },
  EggLeagueBossInfo: {
    req: { aid: 'int32', cross: 'int32' },
    resp: { aid: 'int32', bosses: 'repeated EggLeagueBoss' },
  },
  EggLeagueBuy: { req: { aid: 'int32', num: 'int32', cross: 'int32' }, resp: {} },

  // likes for the champions of the god war
  PraiseInfo: { resp: { info: 'repeated PraiseRecord' } },
  PraisePlayer: {
    req: { sysId: 'int32', targetId: 'int32' },
    resp: { info: 'PraiseRecord', adds: 'repeated AssetItem' },
  },

  // chicken run
  ActChickenRunInfo: { req: { aids: 'repeated int32' }, resp: { infos: 'repeated ChickenRunInfo' } },
  ActChickenRunRewards: {
    req: { aid: 'int32', id: 'int32' },
    resp: { aid: 'int32', idxs: 'repeated int32', adds: 'repeated AssetItem' },
  },
  ActChickenRunUsedice: {
    req: { aid: 'int32', steps: 'int32' },
    resp: {
      aid: 'int32',
      map: 'repeated ChickenRunTile',
      pos: 'int32',
      hasBuff: 'int32',
      buffid: 'int32',
      adds: 'repeated AssetItem',
      steps: 'int32',
      isRandom: 'int32',
    },
  },
  ActChickenRunSelectBuff: {
    req: { aid: 'int32', buff: 'int32' },
    resp: {
      aid: 'int32',
      buffid: 'int32',
      pos: 'int32',
      hasBuff: 'int32',
      adds: 'repeated AssetItem',
      buff: 'int32',
      buffs: 'repeated int32',
    },
  },
  ActChickenRunBuyDice: {
    req: { aid: 'int32', buyNum: 'int32' },
    resp: { aid: 'int32', hasBuy: 'int32', adds: 'repeated AssetItem' },
  },
  ActChickenRunEnter: {
    req: { aid: 'int32' },
    resp: { aid: 'int32', redpoint: 'int32', adds: 'repeated AssetItem' },
  },

  // new activities
  NewActivityList: { req: {}, resp: { alist: 'repeated ActivityRecord', timedIcon: 'int32' } },
  NewActivityOpen: { resp: { ainfo: 'ActivityRecord' } },
  NewActivityClose: { resp: { aid: 'int32' } },
  NewActivityConfig: {
    req: { aids: 'repeated int32', caids: 'repeated int32' },
    resp: { configs: 'repeated ActivityConfig' },
  },
  NewActivityIcon: { resp: { timedIcon: 'int32' } },
  NewActHeroGiftInfo: { req: { aids: 'repeated int32' }, resp: { infos: 'repeated HeroGiftCounts' } },
  NewActHeroGiftReward: { req: { aid: 'int32' }, resp: { aid: 'int32', adds: 'repeated AssetItem' } },
  NewActHeroGiftPush: { resp: { aid: 'int32', rewards: 'repeated HeroGiftCount' } },

  // new activity tasks
  NewActTaskInfo: { req: { aids: 'repeated int32' }, resp: { acts: 'repeated ActivityTasks' } },
  NewActTaskPush: { resp: { aid: 'int32', tasks: 'repeated ActivityTask' } },
  NewActTaskReward: { req: { aid: 'int32', tid: 'int32' }, resp: { adds: 'repeated AssetItem' } },
  NewActTaskPg: { resp: { aid: 'int32', pg: 'double' } },
  NewActTaskPr: { req: { aid: 'int32', tid: 'int32', pr: 'repeated int32' }, resp: {} },

  // peak arena
  TopArenaInfo: {
    req: {},
    resp: {
      openTime: 'int32',
      endTime: 'int32',
      fightNum: 'int32',
      refreshNum: 'int32',
      score: 'int32',
      topScore: 'int32',
      topLevel: 'int32',
      firstFlag: 'int32',
      lastScore: 'int32',
      redpoint: 'int32',
      levelIdxs: 'repeated int32',
      level: 'int32',
    },
  },
  TopArenaRival: {
    req: { isRefresh: 'int32' },
    resp: { refreshNum: 'int32', rivals: 'repeated ArenaRival' },
  },
  TopArenaChallenge: {
    req: { tpid: 'int32', skip: 'bool' },
    resp: {
      fightNum: 'int32',
      score: 'int32',
      topScore: 'int32',
      topLevel: 'int32',
      level: 'int32',
      results: 'repeated int32',
    },
  },
  TopArenaLevelReward: {
    req: { level: 'int32' },
    resp: { levelIdxs: 'repeated int32', adds: 'repeated AssetItem' },
  },
  TopArenaRedPoint: { req: {}, resp: { redpoint: 'int32' } },
  TopArenaPushScore: {
    resp: { score: 'int32', lastScore: 'int32', topScore: 'int32', topLevel: 'int32', level: 'int32' },
  },
  TopArenaPushRecords: { req: {}, resp: { records: 'repeated TopArenaRecord' } },
  TopArenaPushTopRecords: { req: {}, resp: { topRecords: 'repeated TopArenaRecord' } },
  TopArenaPushOldTopPlayer: { req: {}, resp: { infos: 'repeated FormerChampion' } },
  TopArenaPushNewSeason: { resp: { score: 'int32', lastScore: 'int32' } },
  TopArenaInfoChange: { resp: {} },
  TopArenaLastScore: { req: {}, resp: { lastScore: 'int32' } },

  // directed recruitment
  orientInfo: { req: {}, resp: { cnt: 'int32', selary: 'repeated RewardChoice' } },
  orientDraw: { req: { times: 'int32' }, resp: { cnt: 'int32', adds: 'repeated AssetItem' } },
  orientSelect: { req: { id: 'int32', index: 'int32' }, resp: { sel: 'RewardChoice' } },
  orientPushCnt: { resp: { cnt: 'int32' } },
  orientSelaryReset: { resp: {} },
  orientResetAck: { req: {}, resp: {} },
  orientBuy: { req: { num: 'int32' }, resp: { adds: 'repeated AssetItem' } },

  // casting college
  EquipCastInfo: { req: {}, resp: { study: 'repeated StudyRecord', waitIds: 'repeated int32' } },
  CastStudyCourse: { req: { courseId: 'int32' }, resp: { study: 'StudyRecord', waitId: 'optional int32' } },
  CastCancelStudy: {
    req: { courseId: 'int32' },
    resp: { courseId: 'int32', study: 'StudyRecord', adds: 'repeated AssetItem' },
  },
  CastCancelWait: { req: { courseId: 'int32' }, resp: { courseId: 'int32', adds: 'repeated AssetItem' } },
  CastFastStudy: {
    req: { courseId: 'int32', index: 'int32', num: 'int32' },
    resp: { courseId: 'int32', speed: 'int32' },
  },
  CastPushCourse: { resp: { course: 'CourseRecord', study: 'StudyRecord' } },
  CastCourseComplete: { req: { courseId: 'int32' }, resp: {} },
  CastPushStudy: { resp: { study: 'repeated StudyRecord' } },
  EquipResolve: { req: { ids: 'repeated int32' }, resp: { adds: 'repeated AssetItem' } },
  CastCompose: { req: { item: 'AssetItem' }, resp: { adds: 'repeated AssetItem' } },

  // book of a holiday
  YearGoodsInfo: { req: { aid: 'int32' }, resp: { aid: 'int32', info: 'HankbookRecord' } },
  YearGoodsRewards: { req: { aid: 'int32' }, resp: { rewards: 'repeated AssetItem' } },
  YearGoodsBuyPoint: { req: { aid: 'int32', num: 'int32' }, resp: { rewards: 'repeated AssetItem' } },

  // hero contracts
  HeroContractInfo: { req: { aid: 'int32' }, resp: { aid: 'int32', ohero: 'int32', chero: 'int32' } },
  HeroContractSign: {
    req: { aid: 'int32', ohero: 'int32' },
    resp: { aid: 'int32', ohero: 'int32', chero: 'int32' },
  },
  HeroContractEnd: { resp: { ohero: 'HeroStar', chero: 'HeroStar' } },
  HeroContractConfirm: { req: {}, resp: {} },

  // hero replacement
  HeroReplaceInfo: {
    req: { aid: 'int32' },
    resp: { aid: 'int32', infos: 'repeated ReplaceRecord', redpoint: 'int32' },
  },
  HeroReplace: {
    req: { aid: 'int32', id: 'int32', eids: 'repeated int32', wpIds: 'repeated int32' },
    resp: { aid: 'int32', info: 'ReplaceRecord', adds: 'repeated AssetItem' },
  },
  HeroReplaceRedpoint: { req: { aid: 'int32' }, resp: { aid: 'int32', redpoint: 'int32' } },

  // cross-server god war
  GodWarCrossInfo: {
    req: {},
    resp: {
      opentime: 'int32',
      isdueling: 'int32',
      nowEndtime: 'int32',
      state: 'int32',
      redpoint: 'int32',
      isCanGet: 'int32',
      serverNum: 'int32',
    },
  },
  GodWarCrossGuess: {
    req: { pos: 'int32', advertise: 'int32', costType: 'int32' },
    resp: { guess: 'GodWarGuessRecord' },
  },
  GodWarCrossLogs: { req: { pos: 'int32' }, resp: { logs: 'repeated GodWarLog' } },
  GodWarCrossRedPoint: { req: {}, resp: { redpoint: 'int32' } },
  GodWarCrossMapInfo: { req: {}, resp: { maps: 'repeated GodWarPosition' } },
  GodWarCrossGuessInfo: { req: {}, resp: { guess: 'repeated GodWarGuessRecord' } },
  GodWarCrossMapChange: { resp: {} },
  GodWarCrossGuessChange: { resp: {} },
  GodWarCrossInfoChange: { resp: {} },
  GodWarCrossGuessRed: { req: {}, resp: { guessRed: 'int32' } },
  GodWarCrossGuessAward: { req: {}, resp: { adds: 'repeated AssetItem' } },

  // carnival and tile game
  CarnieInfo: {
    req: {},
    resp: { seasonTsp: 'int32', sheep: 'SheepState', boxes: 'repeated int32', score: 'int32' },
  },
  PushCarnieScore: { resp: { score: 'int32' } },
  PushCarnieReset: { resp: { boxes: 'repeated int32', sheepState: 'int32', score: 'int32' } },
  PushCarnieSys: { resp: { sheepPassId: 'int32', seasonTsp: 'int32' } },
  CarnieBoxReward: { req: { id: 'int32' }, resp: { id: 'int32', adds: 'repeated AssetItem' } },
  SheepEnter: { req: {}, resp: { ensureId: 'int32', sheepPassId: 'int32' } },
  SheepGetTool: { req: { type: 'int32', index: 'int32' }, resp: {} },
  SheepUseTool: { req: { ensureId: 'int32', index: 'int32' }, resp: { index: 'int32' } },
  SheepEnd: {
    req: { ensureId: 'int32', result: 'int32', time: 'int32', pg: 'int32', revive: 'int32' },
    resp: { result: 'int32', rank: 'int32', score: 'int32' },
  },
  SheepPg: { req: { ensureId: 'int32', pg: 'int32' }, resp: {} },
  PushSheepTools: { resp: { tools: 'repeated int32', used: 'repeated int32' } },
  SheepBlog: { req: { ensureId: 'int32', pg: 'int32', revive: 'int32', time: 'int32' }, resp: {} },
  SheepXiaoReport: {
    req: { ensureId: 'int32', ids: 'repeated int32' },
    resp: { ensureId: 'int32', ids: 'repeated int32' },
  },
  SheepReconnect: {
    req: { ensureId: 'int32' },
    resp: { score: 'int32', tools: 'repeated int32', used: 'repeated int32' },
  },

  // merged arena
  CompArenaInfo: {
    req: {},
    resp: {
      seasonTsp: 'int32',
      seasonOpentsp: 'int32',
      score: 'int32',
      seasonId: 'int32',
      lastSeasonId: 'int32',
      fightNum: 'int32',
      boxes: 'repeated int32',
      worshipNum: 'int32',
      gradeReward: 'repeated int32',
      state: 'int32',
      isFirst: 'int32',
    },
  },
  CompArenaBoxReward: { req: { id: 'int32' }, resp: { id: 'int32', adds: 'repeated AssetItem' } },
  CompArenaMatch: { req: {}, resp: { matchflag: 'int32', matchTsp: 'int32' } },
  CompArenaCancel: { req: {}, resp: {} },
  CompArenaMatchSuc: { resp: mergedMatch },
  CompArenaBat: { req: { xiao: 'string' }, resp: {} },
  CompArenaStep: { resp: { step: 'int32', tag: 'int32', stepHids: 'repeated int32' } },
  CompArenaEnd: { req: {}, resp: {} },
  CompArenaRound: {
    resp: { xround: 'MatchRound', atk: 'MatchSide', def: 'MatchSide', result: 'MatchResult' },
  },
  CompArenaSyncData: { req: { stepData: 'string', step: 'int32', stepHids: 'repeated int32' }, resp: {} },
  PushCompArenaInfo: {
    resp: {
      fightNum: 'optional int32',
      score: 'optional int32',
      seasonId: 'optional int32',
      lastSeasonId: 'optional int32',
      state: 'optional int32',
    },
  },
  CompArenaDawn: { resp: { fightNum: 'int32', worshipNum: 'int32', boxes: 'repeated int32' } },
  CompArenaReset: { resp: { gradeReward: 'repeated int32', score: 'optional int32' } },
  CompArenaSeason: {
    resp: { seasonTsp: 'int32', seasonOpentsp: 'int32', seasonId: 'int32', lastSeasonId: 'int32' },
  },
  CompArenaWorship: { req: {}, resp: { worshipNum: 'int32', adds: 'repeated AssetItem' } },
  CompArenaGradeReward: { req: { grade: 'int32' }, resp: { grade: 'int32', adds: 'repeated AssetItem' } },
  CompArenaTopPlayer: { req: {}, resp: { heroId: 'int32' } },
  CompArenaRecord: { req: {}, resp: { records: 'repeated MatchRecord' } },
  CompArenaReenter: { req: {}, resp: mergedMatch },
  CompArenaAck: {
    req: { roundId: 'int32' },
    resp: { xround: 'MatchRound', atk: 'MatchSide', def: 'MatchSide', result: 'MatchResult' },
  },
  CompArenaCheckRound: {
    req: { roundId: 'int32' },
    resp: { roundId: 'int32', xround: 'MatchRound', atk: 'MatchSide', def: 'MatchSide', final: 'int32' },
  },

  // limited gifts
  LimitGiftInfo: { req: { aid: 'int32' }, resp: { buys: 'repeated int32' } },
  LimitGiftFree: { req: { aid: 'int32', id: 'int32' }, resp: { id: 'int32', adds: 'repeated AssetItem' } },

  // ruin explorers
  MysteriousEnter: { req: { aid: 'int32' }, resp: {} },
  MysteriousXiao: {
    req: { xiao: 'string', aid: 'int32' },
    resp: { boxs: 'repeated int32', num: 'int32', adds: 'repeated AssetItem' },
  },

  // territory war
  HegemonyInfo: {
    req: {},
    resp: {
      state: 'int32',
      openCnt: 'int32',
      openTime: 'int32',
      endTime: 'int32',
      hp: 'int32',
      info: 'repeated Territory',
      armyPalaceId: 'int32',
      niceBuffNum: 'int32',
      niceBuffCd: 'int32',
      logRedPoint: 'int32',
      sLogRedPoint: 'int32',
      crystalNum: 'int32',
      selfIntro: 'repeated CrystalRecord',
      shops: 'repeated StaminaShopCount',
    },
  },
  HegemonyMapInfo: {
    req: { palaceId: 'int32', mapId: 'int32' },
    resp: {
      mapId: 'int32',
      palaceId: 'int32',
      crystals: 'repeated CrystalRecord',
      armyId: 'int32',
      hp: 'int32',
    },
  },
  HegemonyCrystalInfo: { req: { crystalId: 'int32' }, resp: { info: 'CrystalRecord' } },
  HegemonyCapture: { req: { crystalId: 'int32', teamIndex: 'int32' }, resp: { info: 'CrystalRecord' } },
  HegemonyAtk: {
    req: { crystalId: 'int32', teamIndex: 'int32', atkNum: 'int32' },
    resp: {
      info: 'CrystalRecord',
      adds: 'repeated AssetItem',
      logs: 'repeated TerritoryBattle',
      lastHp: 'int32',
      atkNum: 'int32',
    },
  },
  HegemonyScsInfo: {
    req: {},
    resp: {
      selfIntro: 'repeated CrystalRecord',
      hp: 'int32',
      armyPalaceId: 'int32',
      info: 'repeated Territory',
    },
  },
  HegemonyDetect: { req: { crystalId: 'int32' }, resp: { crystalId: 'int32' } },
  HegemonyLogs: { req: {}, resp: { logs: 'repeated TerritoryBattle', logRedPoint: 'int32' } },
  HegemonySLogs: { req: {}, resp: { logs: 'repeated TerritoryLog', sLogRedPoint: 'int32' } },
  HegemonyRank: {
    req: { rankTid: 'int32', key: 'int32' },
    resp: { rankTid: 'int32', key: 'int32', parm: 'int32', parm2: 'optional int32' },
  },
  HegemonyAward: {
    req: { crystalId: 'int32' },
    resp: { info: 'repeated CrystalRecord', adds: 'repeated AssetItem' },
  },
  HegemonyCancle: {
    req: { crystalId: 'int32' },
    resp: { info: 'CrystalRecord', adds: 'repeated AssetItem' },
  },
  HegemonyHpBuy: { req: { id: 'int32' }, resp: { shop: 'StaminaShopCount', adds: 'repeated AssetItem' } },
  HegemonyInfoChange: { req: {}, resp: {} },
  HegemonyDefInfo: { req: { crystalId: 'int32' }, resp: { power: 'double', heros: 'repeated HeroBrief' } },
  HegemonyNiceOpen: { req: {}, resp: { niceBuffNum: 'int32', niceBuffCd: 'int32' } },
  HegemonyArmyPalace: { req: { palaceId: 'int32' }, resp: { armyPalaceId: 'int32' } },
  HegemonyUseItem: { req: { useType: 'int32', num: 'int32', crystalId: 'int32' }, resp: {} },
  HegemonyPushInfo: {
    req: {},
    resp: {
      hp: 'optional int32',
      crystalNum: 'optional int32',
      logRedPoint: 'optional int32',
      sLogRedPoint: 'optional int32',
      shop: 'StaminaShopCount',
      niceBuffNum: 'optional int32',
      niceBuffCd: 'optional int32',
      leaveCsId: 'optional int32',
    },
  },

  // login book
  LoginBookInfo: { req: {}, resp: { info: 'LoginBookRecord' } },
  LoginBookRewards: { req: {}, resp: { rewards: 'repeated AssetItem' } },

  // hero recommendation
  HeroRecommendInfo: { req: {}, resp: { ids: 'repeated int32' } },
  HeroRecommendReward: { req: { id: 'int32' }, resp: { id: 'int32', adds: 'repeated AssetItem' } },

  // first recharge of new players
  TyroNewInfo: { req: {}, resp: { infos: 'repeated FirstRechargeOffer' } },
  TyroNewGain: {
    req: { id: 'int32', index: 'int32' },
    resp: { id: 'int32', gains: 'repeated int32', adds: 'repeated AssetItem' },
  },

  // daily recharge
  DailyChargeInfo: { req: {}, resp: { ids: 'repeated int32', num: 'int32' } },
  DailyChargeFree: { req: { id: 'int32' }, resp: { ids: 'repeated int32', adds: 'repeated AssetItem' } },
  DailyChargeAward: { req: {}, resp: { num: 'int32', adds: 'repeated AssetItem' } },

  // reward for a sum of recharges
  ActCharge18Info: { req: { aid: 'int32' }, resp: { num: 'double', isGet: 'int32' } },
  ActCharge18Award: { req: { aid: 'int32' }, resp: { isGet: 'int32', adds: 'repeated AssetItem' } },

  // brave tower
  BraveTowerInfo: {
    req: { aid: 'int32' },
    resp: {
      aid: 'int32',
      ceng: 'int32',
      totalStar: 'int32',
      totalScore: 'int32',
      missionScore: 'int32',
      ticket: 'int32',
      mission: 'repeated BraveTowerFloor',
      passBoxes: 'repeated int32',
      compItemIds: 'repeated int32',
    },
  },
  BraveTowerBoxesReward: {
    req: { aid: 'int32', ceng: 'int32' },
    resp: { aid: 'int32', ceng: 'int32', adds: 'repeated AssetItem' },
  },
  BraveTowerComp: {
    req: { aid: 'int32', ceng: 'int32' },
    resp: { aid: 'int32', ticket: 'int32', seed: 'repeated int32', power: 'double' },
  },
  BraveTowerBat: {
    req: { xiao: 'string', aid: 'int32', ceng: 'int32' },
    resp: {
      aid: 'int32',
      ceng: 'int32',
      missionScore: 'int32',
      totalStar: 'int32',
      totalScore: 'int32',
      ticket: 'int32',
      mission: 'BraveTowerFloor',
    },
  },
  BraveTowerEnd: {
    req: { aid: 'int32' },
    resp: {
      adds: 'repeated AssetItem',
      ceng: 'int32',
      stars: 'repeated int32',
      tag: 'int32',
      scores: 'repeated int32',
    },
  },
  BraveTowerSetItems: {
    req: { aid: 'int32', ItemIds: 'repeated int32' },
    resp: { aid: 'int32', ItemIds: 'repeated int32' },
  },
  BraveTowerUseItem: { req: { aid: 'int32', pos: 'int32' }, resp: {} },
  BraveTowerPushHero: { resp: { aid: 'int32', heros: 'repeated HeroDeathCount' } },
  BraveTowerReset: { req: { aid: 'int32' }, resp: {} },

  // hall of fame
  FameInfo: { req: {}, resp: { info: 'repeated FameState', champions: 'repeated FameRecord' } },
  FamePraise: {
    req: { fameId: 'int32', targetId: 'int32' },
    resp: { info: 'FameState', adds: 'repeated AssetItem' },
  },
  FameChampion: { req: { fameId: 'int32' }, resp: { champions: 'repeated FameRecord' } },

  // pills
  PillsExercise: { req: { eid: 'int32', data: 'AssetItem' }, resp: { pills: 'PillRecord', num: 'int32' } },
  PillsExceed: { req: { eid: 'int32' }, resp: { pills: 'PillRecord', succeed: 'bool' } },
  PushPills: { resp: { pills: 'PillRecord' } },
  PushPillsUse: { req: {}, resp: { num: 'int32' } },

  // developer and notices
  Cmdline: { req: { text: 'string' }, resp: {} },
  NodeEnv: { resp: { env: 'string' } },
  Inform: { resp: { msg: 'string' } },
} as const satisfies Record<keyof typeof PSC, { req?: Fields; resp: Fields }>;
