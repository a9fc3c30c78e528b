import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindIdArray, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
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

  @BindIdArray([PSC.FrdAsk, PSC.FrdAdd, PSC.FrdRemove, PSC.PushFrdRemove, PSC.FrdInfo])
  protected showFriendship(): void {
    this.view.setFriend(GameModel.inst.MFriend.isFriend(this.playerId));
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
