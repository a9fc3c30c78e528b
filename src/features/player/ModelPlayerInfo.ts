import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { batches } from '../../framework/common/batches';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Entity } from '../../framework/ecs/Entity';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { BaseModel } from '../../models/BaseModel';
import { GameModel } from '../../models/GameModel';
import type { Rec, Resp } from '../../net/schema/fields';
import { PlayerLookParm } from './PlayerLookParm';
import { MOST_PEOPLE } from './rules/mostPeople';

export type PlayerIntro = Rec<'PlayerIntro'>;

/** What is known of other players. It is kept on the device, so that lists need few questions. */
@regClassNameSign('ModelPlayerInfo')
export class ModelPlayerInfo extends BaseModel {
  private readonly intros = new Map<number, PlayerIntro>();

  getPlayerInfo(playerId: number): PlayerIntro | undefined {
    return this.intros.get(playerId);
  }

  /** Those that are known, in the order given. */
  getPlayerInfos(playerIds: readonly number[]): Map<number, PlayerIntro> {
    const known = playerIds.filter((id) => this.intros.has(id));
    return new Map(known.map((id) => [id, this.intros.get(id)!]));
  }

  /** As `getPlayerInfos`, after asking for what is missing or has changed. */
  async loadPlayerIntros(playerIds: readonly number[]): Promise<Map<number, PlayerIntro>> {
    const pids = [...new Set(playerIds)].filter(Boolean);
    if (pids.length === 0) return new Map();
    const ask = (ids: number[]) =>
      GameMgr.inst.sendMsgToServer(PSC.PlayerBrief, {
        pids: ids,
        vs: ids.map((id) => versionOf(this.intros.get(id))),
      });
    await Promise.all(batches(pids, MOST_PEOPLE).map(ask));
    return this.getPlayerInfos(pids);
  }

  async getPlayerIntro(playerId: number): Promise<PlayerIntro | undefined> {
    return (await this.loadPlayerIntros([playerId])).get(playerId);
  }

  /** The card with heroes and power. */
  async getPlayerLook(
    playerId: number,
    context = PlayerLookParm.Default,
  ): Promise<Resp<'PlayerLook'> | null> {
    const parm = whileOpen(context);
    const { code, sMsg } = await GameMgr.inst.sendMsgToServer(PSC.PlayerLook, { pid: playerId, parm });
    return code === 0 ? sMsg : null;
  }

  /** Shows a player's card, and gives it: the caller may hang its own buttons below `view.btnsLayout`. */
  async reqPlayerLook(playerId: number, context = PlayerLookParm.Default): Promise<Entity | null> {
    const look = await this.getPlayerLook(playerId, context);
    // Nobody is there any more.
    if (!look?.player) return null;
    return GameMgr.inst.sendMsgToCreater(SysDefine.PlayerInfo, [look.player, context]);
  }

  async reqCloud(id: number): Promise<Rec<'HeroSnapshot'>[] | undefined> {
    const { code, sMsg } = await GameMgr.inst.sendMsgToServer(PSC.PlayerCloud, { id });
    return code === 0 ? (sMsg?.data ?? []) : undefined;
  }

  getAllPlayerDatas(): string {
    return JSON.stringify(Object.fromEntries(this.intros));
  }

  applyAllPlayerDatas(intros: Record<string, PlayerIntro>): void {
    this.updatePlayerInfo(Object.values(intros));
  }

  updatePlayerInfo(intros: readonly PlayerIntro[]): void {
    for (const intro of intros) {
      intro.snAddr ??= GameModel.inst.MRole.getAbrName(intro.sn);
      this.intros.set(intro.playerId, intro);
    }
  }

  @BindId(PSC.PlayerLook)
  onRecivPlayerLook({ sMsg }: Reply<PSC.PlayerLook>): void {
    if (sMsg?.player?.intro) this.updatePlayerInfo([sMsg.player.intro]);
  }

  @BindId(PSC.PlayerBrief)
  onRecivPlayerBrief({ sMsg }: Reply<PSC.PlayerBrief>): void {
    this.updatePlayerInfo(sMsg?.intros ?? []);
  }
}

/** An older record without a pass is incomplete: the server must send it again. */
const versionOf = (intro: PlayerIntro | undefined): number => (intro?.mlineId == null ? 0 : intro.v);

/** Seasons have a card of their own while they run, and another when they are over. */
function whileOpen(context: PlayerLookParm): PlayerLookParm {
  const { MArenaPeak, MArenaMerge } = GameModel.inst;
  const { ArenaPeak, ArenaPeakEnd, ArenaMerge, ArenaMergeEnd } = PlayerLookParm;
  if (context === ArenaPeak || context === ArenaPeakEnd)
    return MArenaPeak.isOpen() ? ArenaPeak : ArenaPeakEnd;
  if (context === ArenaMerge || context === ArenaMergeEnd)
    return MArenaMerge.isOpen() ? ArenaMerge : ArenaMergeEnd;
  return context;
}
