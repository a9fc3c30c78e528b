import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { ShopType } from '../commerce/ShopDefine';
import { Newest } from '../../framework/common/Newest';
import { Strings } from '../../framework/common/Strings';
import { BindId, BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { opensDuringEvent } from '../activities/opensDuringEvent';
import { WitBattleType } from './rules/witRules';
import type { UIWitBattleReward } from './UIWitBattleReward';
import { openRankings, rankingOf } from './witRankings';

/** The entry to a battle of wits: rewards for places, and buttons to the boss, the rankings and the shop. */
@BindSys(SysDefine.S60)
@BindSys(SysDefine.S100)
@opensDuringEvent((aid: number) => aid)
@regClassNameSign('WitBattleRewardMainEntity')
export class WitBattleRewardMainEntity extends Entity<UIWitBattleReward, number> {
  override prefabPath = PathDefine.uiHead.witBattle.witBattleRewardMain_prefab;
  private kind: WitBattleType | null = null;
  private readonly places = new Newest(this);

  static override genDefaultParam(): number | undefined {
    return GameModel.inst.MWitBattle.getDefaultAid();
  }

  private get mode() {
    return GameModel.inst.MWitBattle;
  }

  override onInit(): void {
    const { view, mode, param: aid } = this;
    view.showPage = (kind) => this.showPage(kind);
    view.onClickRank = () => openRankings(aid, this.kind ?? WitBattleType.person);
    view.onClickBattle = () => Global.open(SysDefine.WitBattleMainEntity, aid);
    view.onClickShop = () => Global.open(SysDefine.S13, [ShopType.WitShop]);
    view.updateTime(mode.getTime(aid));
  }

  override onEnter(): void {
    const { view, mode, param: aid } = this;
    view.defSelectPage(WitBattleType.person);
    const power = mode.logicPowerData(aid, mode.getDuelHeroData(aid));
    if (power > 0) mode.updateBattlePower(aid, power);
    this.updateRed();
  }

  /** The player's place may have changed after a fight. */
  override onEnable(): void {
    void this.updatePlace();
  }

  private updateRed(): void {
    this.view.redNode.active = this.mode.getBattleRed(this.param);
  }

  private showPage(kind: WitBattleType): boolean {
    const { view, mode, param: aid } = this;
    if (kind === WitBattleType.team && !GameModel.inst.MArmy.isInArmy()) {
      Global.showTipId(Strings.s4041353);
      return false;
    }
    this.kind = kind;
    const bossId = mode.getActionData(aid)?.bossId ?? 0;
    const tiers = mode.getWitBattleRewardListData(aid, kind, bossId);
    view.updateData(tiers);
    view.updateTitle(aid, kind, bossId, tiers.at(-1)?.rank.at(-1) ?? 0);
    void this.updatePlace();
    return true;
  }

  private async updatePlace(): Promise<void> {
    const { kind, param: aid } = this;
    if (kind === null) return;
    const isNewest = this.places.begin();
    const place = await GameModel.inst.MRank.getRankPly(rankingOf(aid, kind), aid);
    if (place && isNewest()) this.view.updatePlace(place);
  }

  @BindIdArray([PSC.WitBattleChange, PSC.WitBattleInfo])
  protected onRecvPSC({ code }: Message): void {
    if (code === 0) this.updateRed();
  }

  @BindId(MsgDefine.closeWitBattle)
  protected closeView({ cMsg }: Message<null, number>): void {
    if (cMsg === this.param) this.dispose();
  }
}
