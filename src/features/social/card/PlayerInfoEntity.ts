import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindId, BindIdArray, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Reply } from '../../../framework/hub/GameMgr';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { genHeroBriefInfo } from '../../../items/genHeroBriefInfo';
import { Hero } from '../../../items/builders';
import { SelfPitCount, Type } from '../../lineup/rules/places';
import { GameModel } from '../../../models/GameModel';
import type { Rec } from '../../../net/schema/fields';
import { PlayerLookParm } from '../../player/PlayerLookParm';
import { DrawnEntity } from '../../../ui/common/DrawnEntity';
import type { PlayerInfoUI } from './PlayerInfoUI';

type Param = [player: Rec<'PlayerCard'>, context: PlayerLookParm];

/** Players whose details are opened from these arenas can't be asked to be friends. */
const WITHOUT_FRIENDS: readonly PlayerLookParm[] = [
  PlayerLookParm.ArenaPeak,
  PlayerLookParm.GodWar,
  PlayerLookParm.GodWarCross,
  PlayerLookParm.ArenaMerge,
];

/** The details of another player; opened by `MPInfo.reqPlayerLook`. */
@BindSys(SysDefine.PlayerInfo)
@regClassNameSign('PlayerInfoEntity')
export class PlayerInfoEntity extends DrawnEntity<PlayerInfoUI, Param> {
  override prefabPath = PathDefine.uiHead.playerInfo.playerInfo_prefab;

  /** The player whom this window has asked to be friends. */
  private asked = 0;

  override onInit(): void {
    const { view } = this;
    view.onClickFriend = () => this.changeFriendship();
    view.onClickHero = (at) => this.showHero(at);
  }

  protected override draw([{ intro, heros, teamPower }, context]: Param): void {
    const { view } = this;
    const isOwn = this.playerId === GameModel.inst.MRole.playerId;
    view.friendNode.active = !isOwn && !WITHOUT_FRIENDS.includes(context);
    view.showPlayer(intro!, teamPower);
    this.showFriendship();
    const cards = heros.map(({ id, lv, star }) => Hero.genCardDetailCustom(id, lv, star));
    view.showHeroes(cards, SelfPitCount[Type.Wheel]);
  }

  private get playerId(): number {
    return this.param[0].intro!.playerId;
  }

  @BindId(PSC.FrdAsk)
  protected _onAsked({ code, sMsg }: Reply<PSC.FrdAsk>): void {
    if (code === 0 && sMsg) this.asked = sMsg.playerId;
    this.showFriendship();
  }

  @BindIdArray([PSC.FrdAdd, PSC.FrdRemove, PSC.PushFrdRemove, PSC.FrdInfo])
  protected showFriendship(): void {
    const isFriend = GameModel.inst.MFriend.isFriend(this.playerId);
    // When the friendship ends, he can be asked again.
    if (isFriend) this.asked = 0;
    this.view.setFriend(isFriend, this.asked === this.playerId);
  }

  private changeFriendship(): void {
    const { MFriend } = GameModel.inst;
    if (!MFriend.isFriend(this.playerId)) return MFriend.addFriend(this.playerId);
    Global.ask(TextLanguage.getText(Strings.s2250016), () => MFriend.removeFriend(this.playerId));
  }

  private showHero(hIndex: number): void {
    const heros = this.param[0].heros.map(({ eid, id, lv, star }) => genHeroBriefInfo(eid, id, lv, star));
    Global.open(SysDefine.PlayerHeroInfo, { pid: this.playerId, heros, hIndex });
  }
}
