import { BindId } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import type { Message } from '../framework/ecs/Message';
import { GameMgr, type Reply } from '../framework/hub/GameMgr';
import { SystemOpen } from '../framework/hub/neighbours';
import { LOG } from '../base/LOG';
import { MainMgr } from '../launcher/login/MainMgr';
import { ASSET } from '../base/ASSET';
import type { ATYPE } from '../base/ATYPE';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { Ref } from '../base/Ref';
import { SysDefine } from '../base/SysDefine';
import type { ActClientRow, MLineChapterRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import type { MessageId, NameOf, Rec, RequestId, Resp } from '../net/schema/fields';
import { BaseModel } from './BaseModel';
import { genAssetKeyByDBItem } from './sync/genAssetKeyByDBItem';
import { SyncModel, type SyncRecord } from './sync/SyncModel';

/*
 * The models of features that are still to come: each with the little that others ask of it, and the records that the
 * server keeps in step. A feature deletes its class here and names its own in `GameModel`.
 */

/** Keeps its records as they come. */
abstract class LaterSyncModel<R extends SyncRecord = SyncRecord> extends SyncModel<R> {
  declare readonly increSync: IncreSync;
  protected readonly numberFields = ['v'] as const;

  store(key: number | string, record: R): void {
    this.put(key, record);
  }
}

type ListName<I extends MessageId> = keyof Resp<NameOf<I>>;
type Entry<I extends MessageId, L extends ListName<I>> = Resp<NameOf<I>>[L] extends (infer R)[] ? R : never;

/** Names the model's records: their sync id, the message that brings them, its list, and the key of one. */
function syncs<I extends MessageId, L extends ListName<I>>(
  increSync: IncreSync,
  mId: I,
  list: L,
  keyOf: (record: Entry<I, L>) => number | string,
) {
  return ({ prototype }: Function): void => {
    const value = function (this: LaterSyncModel, { code, sMsg }: Message<Resp<NameOf<I>> | null>): void {
      const records = (code === 0 && sMsg?.[list]) || [];
      for (const record of records as (Entry<I, L> & SyncRecord)[]) this.store(keyOf(record), record);
    };
    Object.assign(prototype, { increSync });
    BindId(mId)(prototype, '', { value });
  };
}

const ask = (id: RequestId) => GameMgr.inst.sendMsgToServer(id);
const isOpen = (sysId: number): boolean => SystemOpen.checkSysOpen(sysId);

// ---------------------------------------------------------------- Items

@regClassNameSign('ModelBag')
@syncs(IncreSync.Bag, PSC.IncrBag, 'data', (item) => genAssetKeyByDBItem([item.proId, item.subId]))
export class ModelBag extends LaterSyncModel<Rec<'AssetItem'>> {
  private wallet: Rec<'Wallet'> | null = null;

  get coin(): number {
    return this.wallet?.coin ?? 0;
  }

  get diamond(): number {
    return this.wallet?.diamond ?? 0;
  }

  get jjjf(): number {
    return this.wallet?.jjjf ?? 0;
  }

  get hexp(): number {
    return this.wallet?.hexp ?? 0;
  }

  sendWallet() {
    return ask(PSC.getWallet);
  }

  @BindId(PSC.getWallet)
  protected _resvGetWallet({ code, sMsg }: Reply<PSC.getWallet>): void {
    if (code === 0) this.wallet = sMsg?.wallet ?? null;
  }

  @BindId(PSC.pushAsset)
  protected _recvAssets({ code, sMsg }: Message<Resp<'pushAsset'> | null>): void {
    const items = (code === 0 && sMsg?.data) || [];
    for (const item of items) this.store(genAssetKeyByDBItem([item.proId, item.subId]), item);
  }

  /** The items of one kind, on request without those that are used up. */
  getProData(proId: ASSET, skipsEmpty = false): Rec<'AssetItem'>[] {
    return Object.values(this.records).filter(
      (item) => item.proId === proId && (!skipsEmpty || item.num > 0),
    );
  }

  /** Shows the dots of boxes that the player's level has opened. */
  firstTriggerLvBox(): void {}

  /** Leads to where the player gets more of something; away from these two there is no such place yet. */
  showBugRes(proId: ASSET, _subId: number): void {
    const sysId = { [ASSET.coin]: SysDefine.S33, [ASSET.diamond]: SysDefine.S34 }[proId as number];
    if (sysId !== undefined) void GameMgr.inst.sendMsgToCreater(sysId);
  }
}

// ---------------------------------------------------------------- Line-up

@regClassNameSign('ModelEmbattle')
export class ModelEmbattle extends BaseModel {}

// ---------------------------------------------------------------- Heroes

@regClassNameSign('ModelHero')
@syncs(IncreSync.Hero, PSC.IncrHero, 'heros', (hero) => hero.eid)
export class ModelHero extends LaterSyncModel {
  sendBuyHeroGrid() {
    return ask(PSC.buyHeroGrid);
  }
}

@regClassNameSign('ModelHeroPower')
export class ModelHeroPower extends BaseModel {
  getPower(_eid: number): number {
    return 0;
  }
}

@regClassNameSign('ModelAltar')
export class ModelAltar extends BaseModel {}

@regClassNameSign('ModelLib')
@syncs(IncreSync.HeroMaps, PSC.IncrHeroMaps, 'maps', (map) => map.id)
export class ModelLib extends LaterSyncModel {}

@regClassNameSign('ModelHeroRecommend')
export class ModelHeroRecommend extends BaseModel {}

// ---------------------------------------------------------------- Campaign

@regClassNameSign('ModelMLine')
@syncs(IncreSync.Egg, PSC.IncrEgg, 'eggs', (egg) => egg.id)
export class ModelMLine extends LaterSyncModel {
  private lowPassId = 0;

  /** Takes the player's progress from the login. */
  onRecvPlayerCLR(): void {
    this.lowPassId = MainMgr.getInstance().loginData.mlineId;
  }

  /** The highest pass that the player has won, 0 at the start. */
  getLowPassedId(): number {
    return this.lowPassId;
  }

  /** The chapter of the pass to fight next. */
  getChapterId(): number {
    const chapter = Math.floor(this.lowPassId / 100);
    const missions = RefDataMgr.inst.getRefDic(Ref.MLineMission);
    const isLast = !missions?.has(this.lowPassId + 1) && missions?.has((chapter + 1) * 100 + 1);
    return Math.max(1, isLast ? chapter + 1 : chapter);
  }

  getChapterInfoById(chapter: number): MLineChapterRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.MLineChapter)?.get(chapter);
  }

  getPassIdTitle(passId: number): string {
    return passId ? `${Math.floor(passId / 100)}-${passId % 100}` : '0';
  }

  /** Seconds of idle time to claim. */
  getHandUpTotalTime(): number {
    return 0;
  }

  sendMLineInfo() {
    return ask(PSC.MLineInfo);
  }

  /** The board of the very first battle. */
  async request101Seeds(): Promise<true | Reply<PSC.MLineComp>> {
    return this.lowPassId > 0 || GameMgr.inst.sendMsgToServer(PSC.MLineComp, { lowPass: 101 });
  }
}

@regClassNameSign('ModelAbyss')
export class ModelAbyss extends BaseModel {}

@regClassNameSign('ModelMissionReward')
export class ModelMissionReward extends BaseModel {}

// ---------------------------------------------------------------- Hero growth

@regClassNameSign('ModelHeroContract')
export class ModelHeroContract extends BaseModel {}

@regClassNameSign('ModelHeroReplace')
export class ModelHeroReplace extends BaseModel {}

@regClassNameSign('ModelPills')
@syncs(IncreSync.Pills, PSC.IncrPills, 'pills', (pill) => pill.eid)
export class ModelPills extends LaterSyncModel {}

// ---------------------------------------------------------------- Equipment

@regClassNameSign('ModelEquip')
@syncs(IncreSync.Equip, PSC.IncrEquip, 'equips', (equip) => equip.id)
export class ModelEquip extends LaterSyncModel {}

@regClassNameSign('ModelEqWear')
@syncs(IncreSync.EqWear, PSC.IncrEqWear, 'heroEqs', (worn) => worn.eid)
export class ModelEqWear extends LaterSyncModel {}

@regClassNameSign('ModelEquipCast')
@syncs(IncreSync.Course, PSC.IncrCourse, 'course', (course) => course.id)
export class ModelEquipCast extends LaterSyncModel {}

// ---------------------------------------------------------------- Hero stones

@regClassNameSign('ModelHeroStone')
@syncs(IncreSync.Stone, PSC.IncrStone, 'stones', (stone) => stone.stid)
export class ModelHeroStone extends LaterSyncModel {}

// ---------------------------------------------------------------- Weapons

@regClassNameSign('ModelWeapon')
@syncs(IncreSync.Weapon, PSC.IncrWeapon, 'weapons', (weapon) => weapon.wpId)
export class ModelWeapon extends LaterSyncModel {
  /** The weapon that a hero wears; 0 or less for none. */
  getWeaponOpen(_eid: number): number {
    return 0;
  }
}

// ---------------------------------------------------------------- Pets

@regClassNameSign('ModelBeasts')
@syncs(IncreSync.BeastEquip, PSC.IncrBeastEquip, 'equips', (equip) => equip.equipId)
export class ModelBeasts extends LaterSyncModel {}

// ---------------------------------------------------------------- Recruitment

@regClassNameSign('ModelRecruit')
export class ModelRecruit extends BaseModel {
  /** How often the player has drawn with a country's blessing. */
  getBlessUseTime(): number {
    return 0;
  }
}

@regClassNameSign('ModelOrient')
export class ModelOrient extends BaseModel {}

// ---------------------------------------------------------------- Tasks, achievements and passes

@regClassNameSign('ModelTask')
@syncs(IncreSync.Task, PSC.IncrTask, 'tasks', (task) => task.id)
export class ModelTask extends LaterSyncModel {
  sendReq() {
    return ask(PSC.TaskInfo);
  }

  sendChickInfo(): void {
    if (isOpen(SysDefine.S71)) void ask(PSC.chickInfo);
  }
}

@regClassNameSign('ModelSevenDay')
export class ModelSevenDay extends BaseModel {}

@regClassNameSign('ModelSevenDayTask')
@syncs(IncreSync.Task7d, PSC.IncrTask7d, 'tasks', (task) => task.id)
export class ModelSevenDayTask extends LaterSyncModel {}

@regClassNameSign('ModelHonour')
export class ModelHonour extends BaseModel {}

@regClassNameSign('ModelYearGoods')
export class ModelYearGoods extends BaseModel {}

// ---------------------------------------------------------------- Commerce

@regClassNameSign('ModelShop')
export class ModelShop extends BaseModel {
  sendShopInfo() {
    return ask(PSC.ShopInfo);
  }
}

@regClassNameSign('ModelFastShop')
export class ModelFastShop extends BaseModel {
  sendReq() {
    return ask(PSC.FastShopInfo);
  }
}

@regClassNameSign('ModelVip')
export class ModelVip extends BaseModel {
  /** Nothing before the first `VipInfo`. */
  vipLv?: number;
  vipExp?: number;

  sendVIPInfo() {
    return ask(PSC.VipInfo);
  }
}

@regClassNameSign('ModelCharge')
export class ModelCharge extends BaseModel {
  sendPCardInfo() {
    return ask(PSC.pCardInfo);
  }
}

@regClassNameSign('ModelTeHui')
export class ModelTeHui extends BaseModel {
  requestTehuiInfo() {
    return ask(PSC.TehuiInfo);
  }
}

@regClassNameSign('ModelFund')
export class ModelFund extends BaseModel {}

@regClassNameSign('ModelFinger')
export class ModelFinger extends BaseModel {
  sendInfo(): void {
    if (isOpen(SysDefine.S33)) void ask(PSC.FingerInfo);
  }
}

@regClassNameSign('ModelGift')
export class ModelGift extends BaseModel {
  sendInfo() {
    return ask(PSC.pGiftInfo);
  }

  sendLostGiftInfo() {
    return ask(PSC.lostGiftInfo);
  }
}

@regClassNameSign('ModelLimitGift')
export class ModelLimitGift extends BaseModel {}

@regClassNameSign('ModelNewFirstRechange')
export class ModelNewFirstRechange extends BaseModel {}

@regClassNameSign('ModelEveryRecharge')
export class ModelEveryRecharge extends BaseModel {}

// ---------------------------------------------------------------- Arenas

@regClassNameSign('ModelArena')
export class ModelArena extends BaseModel {
  /** The start of the season in seconds. */
  season = 0;

  sendPushArenaInfo(): void {
    if (isOpen(SysDefine.S25)) void ask(PSC.PushArenaInfo);
  }

  sendGetRivalTeam(tpid: number) {
    return GameMgr.inst.sendMsgToServer(PSC.GetRivalTeam, { tpid });
  }

  sendArenaChallenge(tpid: number, pos: number, skip: boolean) {
    return GameMgr.inst.sendMsgToServer(PSC.ArenaChallenge, { tpid, pos, skip });
  }
}

@regClassNameSign('ModelArenaPeak')
export class ModelArenaPeak extends BaseModel {
  isOpen(): boolean {
    return false;
  }
}

@regClassNameSign('ModelArenaMerage')
export class ModelArenaMerage extends BaseModel {
  isOpen(): boolean {
    return false;
  }
}

// ---------------------------------------------------------------- Challenge modes

@regClassNameSign('ModelllPagoda')
export class ModelllPagoda extends BaseModel {}

@regClassNameSign('ModelDailyCopy')
export class ModelDailyCopy extends BaseModel {
  sendReq(): void {
    if (!isOpen(SysDefine.S20)) return;
    for (const dct of [1, 2, 3]) void GameMgr.inst.sendMsgToServer(PSC.DCopyInfo, { dct });
  }
}

@regClassNameSign('ModelMaze')
export class ModelMaze extends BaseModel {}

@regClassNameSign('ModelWitBattle')
export class ModelWitBattle extends BaseModel {}

@regClassNameSign('ModelRuinExplorers')
export class ModelRuinExplorers extends BaseModel {}

@regClassNameSign('ModelBraveTower')
export class ModelBraveTower extends BaseModel {}

// ---------------------------------------------------------------- Beast island, camp and city war

@regClassNameSign('ModelCamp')
export class ModelCamp extends BaseModel {}

@regClassNameSign('ModelWar')
export class ModelWar extends BaseModel {}

@regClassNameSign('ModelBeastIsland')
export class ModelBeastIsland extends BaseModel {
  /** In seconds, since when the next point of energy grows; 0 while it is full. */
  enetsp = 0;

  sendPushEnergy() {
    return ask(PSC.PushBeastIslandEnergy);
  }

  @BindId(PSC.PushBeastIslandEnergy)
  protected _recvEnergy({ code, sMsg }: Reply<PSC.PushBeastIslandEnergy>): void {
    if (code === 0) this.enetsp = sMsg?.enetsp ?? this.enetsp;
  }
}

// ---------------------------------------------------------------- Guild

@regClassNameSign('ModelArmy')
export class ModelArmy extends BaseModel {
  private readonly intros = new Map<number, Rec<'ArmyIntro'>>();

  getIntro(armyId: number): Rec<'ArmyIntro'> | undefined {
    return this.intros.get(armyId);
  }

  /** Asks what is new of some guilds. */
  async sendBrief(ids: readonly number[]): Promise<Reply<PSC.ArmyBrief> | undefined> {
    const vs = ids.map((id) => this.getIntro(id)?.v ?? 0);
    return ids.length > 0 ? GameMgr.inst.sendMsgToServer(PSC.ArmyBrief, { ids: [...ids], vs }) : undefined;
  }

  @BindId(PSC.ArmyBrief)
  protected _recvBrief({ code, sMsg }: Reply<PSC.ArmyBrief>): void {
    if (code === 0) for (const intro of sMsg?.armys ?? []) this.intros.set(intro.armyId, intro);
  }
}

@regClassNameSign('ModelTaoFight')
export class ModelTaoFight extends BaseModel {}

// ---------------------------------------------------------------- God war

@regClassNameSign('ModelGodWar')
export class ModelGodWar extends BaseModel {}

@regClassNameSign('ModelGodWarCross')
export class ModelGodWarCross extends BaseModel {}

@regClassNameSign('ModelPraise')
export class ModelPraise extends BaseModel {
  /** There is nothing to ask for. */
  sendInfo(): void {}
}

// ---------------------------------------------------------------- Social

@regClassNameSign('ModelFirstPass')
@syncs(IncreSync.Rank, PSC.IncrRank, 'pioneers', (first) => genAssetKeyByDBItem([first.rankTid, first.index]))
export class ModelFirstPass extends LaterSyncModel {}

@regClassNameSign('ModelFirstPassReward')
@syncs(IncreSync.RankPlayer, PSC.IncrRankPlayer, 'melons', (claim) =>
  genAssetKeyByDBItem([claim.rankTid, claim.index]),
)
export class ModelFirstPassReward extends LaterSyncModel {}

@regClassNameSign('ModelMail')
@syncs(IncreSync.Mail, PSC.IncrMail, 'mds', (mail) => mail.emId)
export class ModelMail extends LaterSyncModel {}

@regClassNameSign('ModelRank')
export class ModelRank extends BaseModel {
  /** So many entries of a ranking, from that one on; empty when the server refuses. */
  async getRankInfo(rankTid: number, offset: number, limit: number, args = 0): Promise<Rec<'RankRecord'>[]> {
    const { code, sMsg } = await GameMgr.inst.sendMsgToServer(PSC.RankInfo, { rankTid, offset, limit, args });
    return code === 0 ? (sMsg?.players ?? []) : [];
  }

  /** The player's own entry. */
  async getRankPly(rankTid: number, args = 0): Promise<Rec<'RankRecord'> | undefined> {
    const { code, sMsg } = await GameMgr.inst.sendMsgToServer(PSC.RankPly, { rankTid, args });
    return code === 0 ? (sMsg?.player ?? undefined) : undefined;
  }
}

@regClassNameSign('ModelFriend')
export class ModelFriend extends BaseModel {}

@regClassNameSign('ModelChat')
export class ModelChat extends BaseModel {}

// ---------------------------------------------------------------- Activities

@regClassNameSign('ModelActivity')
export class ModelActivity extends BaseModel {
  getActUICfg(atype: ATYPE): ActClientRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.ActClient, 'type')?.get(atype);
  }
}

@regClassNameSign('ModelActFeather')
export class ModelActFeather extends BaseModel {
  /** The configuration of an activity that the server has opened. */
  getCfg(_aid: number): { actIcon: string; actname: string } | undefined {
    return undefined;
  }
}

@regClassNameSign('ModelActTask')
export class ModelActTask extends BaseModel {}

@regClassNameSign('ModelActCharge')
export class ModelActCharge extends BaseModel {}

@regClassNameSign('ModelActRecruitUp')
export class ModelActRecruitUp extends BaseModel {}

@regClassNameSign('ModelActOpenSerRank')
export class ModelActOpenSerRank extends BaseModel {}

@regClassNameSign('ModelHeroGift')
export class ModelHeroGift extends BaseModel {}

@regClassNameSign('ModelCelebrity')
export class ModelCelebrity extends BaseModel {}

// ---------------------------------------------------------------- Lotteries

@regClassNameSign('ModelTurntable')
export class ModelTurntable extends BaseModel {}

@regClassNameSign('ModelGoddess')
export class ModelGoddess extends BaseModel {}

@regClassNameSign('ModelLucklyTurnTable')
export class ModelLucklyTurnTable extends BaseModel {}

@regClassNameSign('ModelEggUnion')
export class ModelEggUnion extends BaseModel {}

// ---------------------------------------------------------------- Mini-games

@regClassNameSign('ModelChickenRun')
export class ModelChickenRun extends BaseModel {
  /** Asks about the activities that are open. */
  sendOpenedInfo(): void {}
}

@regClassNameSign('ModelSheep')
export class ModelSheep extends BaseModel {}

@regClassNameSign('ModelMiniGame')
export class ModelMiniGame extends BaseModel {
  isHasMiniGame(): boolean {
    return false;
  }

  getMiniGameType(): number {
    return MainMgr.getInstance().loginData.getMiniGameType();
  }

  isPlayed(_type: number): boolean {
    return false;
  }

  runMiniGame(type: number): void {
    LOG.E(`run miniGame error ${type}`);
  }
}

@regClassNameSign('ModelMiniSheep')
export class ModelMiniSheep extends BaseModel {}

// ---------------------------------------------------------------- Tutorial

@regClassNameSign('ModelGuide')
export class ModelGuide extends BaseModel {
  /** The player has been through the tutorial. */
  finish = true;
}
