import { PSC } from '../../base/PSC';
import { RankTid } from '../../base/RankTid';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import type { Message } from '../../framework/ecs/Message';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { Rec } from '../../net/schema/fields';
import { ApplyArgs, listSignleLimit } from './ArmyDefine';
import { ArmyHelper } from './ArmyHelper';
import { ArmyItem } from './ArmyItem';
import type { ArmyListView } from './ArmyListView';
import type { ArmyIntro } from './ModelArmy';

/** So near to the end the next page is asked for. */
const NEAR_END = 3;

/** The guilds that a player may join: those of the ranking, or what he has searched for. */
@BindSys(SysDefine.ArmyList)
@regClassNameSign('ArmyListEntity')
@regInterfaceSign('IS_IBind')
export class ArmyListEntity extends Entity<ArmyListView> {
  override prefabPath = PathDefine.uiHead.army.armyList_prefab;
  override isOcclusion = false;
  private ranks: Rec<'RankRecord'>[] = [];
  private guilds: ArmyIntro[] = [];
  private readonly leaders = new Map<number, Rec<'PlayerIntro'>>();
  private mayHaveMore = true;
  /** Of several refreshes the last one counts. */
  private refreshes = 0;

  private get model() {
    return GameModel.inst.MArmy;
  }

  override onInit(): void {
    const { list, btnFind, btnCreate } = this.view;
    btnFind.node.on('click', () => Global.open(SysDefine.ArmyFind));
    btnCreate.node.on('click', () => Global.open(SysDefine.ArmyCreate));
    list.renderEvent = (node, at) => {
      const guild = this.guilds[at]!;
      const row = node.getComponent(ArmyItem)!;
      row.clickReq = () => this.apply(guild.armyId);
      row.updateView(guild, this.leaders.get(guild.leader));
      if (at <= this.guilds.length - NEAR_END) void this.loadPage();
    };
  }

  onTabSwitchEnter(): void {
    this.refresh();
  }

  onTabSwitchExit(): void {}

  private apply(armyId: number): void {
    const isWaiting = this.model.isApplyTheArmy(armyId);
    void this.model.sendApplyArmy(armyId, isWaiting ? ApplyArgs.cancal : ApplyArgs.req);
  }

  @BindId(PSC.ApplyArmy)
  protected _onApplied({ code }: Message): void {
    if (code === 0) this.view.list.numItems = this.guilds.length;
  }

  @BindIdArray([
    PSC.PushArmyOther,
    PSC.PushArmyApply,
    PSC.PushLeaveArmy,
    PSC.ArmySearch,
    MsgDefine.ArmyRefreshList,
  ])
  protected _onChange({ code }: Message): void {
    if (code === 0) this.refresh();
  }

  private refresh(): void {
    this.refreshes++;
    const found = this.model.getAllSearchIntroCopy();
    this.mayHaveMore = found.length === 0;
    if (found.length > 0) return this.show(found);
    this.ranks = [];
    void this.loadPage();
  }

  private async loadPage(): Promise<void> {
    if (!this.mayHaveMore) return;
    this.mayHaveMore = false;
    const { refreshes } = this;
    const isLate = (): boolean => IS_ENTITY_NULL_OR_DESTROY(this) || refreshes !== this.refreshes;
    const page = await GameModel.inst.MRank.getRankInfo(RankTid.R6, this.ranks.length, listSignleLimit);
    if (isLate() || page.length === 0) return;
    this.ranks.push(...page);
    await this.model.sendBrief(page.map(({ playerId }) => playerId));
    if (isLate()) return;
    const known = new Map(this.model.getAllIntroCopy().map((intro) => [intro.armyId, intro]));
    const guilds = ArmyHelper.rankSort(this.ranks).flatMap(({ playerId }) => known.get(playerId) ?? []);
    const leaders = guilds.map(({ leader }) => leader).filter((id) => !this.leaders.has(id));
    for (const [id, intro] of await GameModel.inst.MPInfo.loadPlayerIntros(leaders))
      this.leaders.set(id, intro);
    if (isLate()) return;
    this.mayHaveMore = true;
    this.show(guilds);
  }

  private show(guilds: ArmyIntro[]): void {
    this.guilds = guilds;
    this.view.list.numItems = guilds.length;
  }
}
