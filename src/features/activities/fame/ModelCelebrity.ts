import { PSC } from '../../../base/PSC';
import { Ref } from '../../../base/Ref';
import { SysDefine } from '../../../base/SysDefine';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindId } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../../framework/hub/GameMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { BaseModel } from '../../../models/BaseModel';
import { BindSysOpen } from '../../../models/CheckOpenModelSys';
import { light } from '../../../navigation/light';
import { Red } from '../../../navigation/Red';
import type { Rec } from '../../../net/schema/fields';
import { UtilUI } from '../../../ui/composite/UtilUI';

type Champion = Rec<'FameRecord'>;

/** Ids of the titles that have a red dot. */
const TITLES = [1, 2, 3, 4, 5, 6];

/** The hall of fame: holders of titles, former holders, and whom the player has honoured. */
@regClassNameSign('ModelCelebrity')
export class ModelCelebrity extends BaseModel {
  private readonly infos = new Map<number, Rec<'FameState'>>();
  private champions: readonly Champion[] = [];
  /** Former holders of the title requested last, the latest first. */
  private lastChampions: readonly Champion[] = [];

  @BindSysOpen(SysDefine.S114)
  sendFameInfo(): void {
    void GameMgr.inst.sendMsgToServer(PSC.FameInfo);
  }

  async sendFamePraise(fameId: number, targetId: number): Promise<void> {
    await GameMgr.inst.sendMsgToServer(PSC.FamePraise, { fameId, targetId });
  }

  sendFameChampion(fameId: number): void {
    void GameMgr.inst.sendMsgToServer(PSC.FameChampion, { fameId });
  }

  @BindId(PSC.FameInfo)
  protected _onInfo({ sMsg }: Reply<PSC.FameInfo>): void {
    for (const state of sMsg?.info ?? []) this.infos.set(state.fameId, state);
    this.champions = sMsg?.champions ?? [];
    this.updateRed();
  }

  @BindId(PSC.FamePraise)
  protected _onPraise({ sMsg }: Reply<PSC.FamePraise>): void {
    if (sMsg?.info) this.infos.set(sMsg.info.fameId, sMsg.info);
    UtilUI.showReward(sMsg?.adds);
    this.updateRed();
  }

  @BindId(PSC.FameChampion)
  protected _onChampion({ sMsg }: Reply<PSC.FameChampion>): void {
    this.lastChampions = sMsg?.champions ?? [];
  }

  // ---------------------------------------------------------------- questions

  getSysName(fameId: number): string {
    const row = RefDataMgr.inst.getRefDic(Ref.cfgCelebrityhallOfFame)?.get(fameId);
    return row ? TextLanguage.getText(row.name) : '';
  }

  isFamePraiseed(fameId: number): boolean {
    return this.infos.get(fameId)?.isPraise === 1;
  }

  getChampions(fameId: number): Champion | undefined {
    return this.champions.find((champion) => champion.fameId === fameId);
  }

  getChampionsPlayerId(fameId: number): number {
    return this.getChampions(fameId)?.playerId ?? 0;
  }

  getChampionsTsp(fameId: number): number {
    return this.getChampions(fameId)?.tsp ?? 0;
  }

  getChampionsHeroId(fameId: number): number {
    return this.getChampions(fameId)?.heroId ?? 0;
  }

  getLastChampions(): readonly Champion[] {
    return this.lastChampions;
  }

  getLastChampion(index: number): Champion | undefined {
    return this.lastChampions[index];
  }

  getLastChampionsPlayerId(index: number): number {
    return this.getLastChampion(index)?.playerId ?? 0;
  }

  getLastChampionsTsp(index: number): number {
    return this.getLastChampion(index)?.tsp ?? 0;
  }

  getLastChampionsHeroId(index: number): number {
    return this.getLastChampion(index)?.heroId ?? 0;
  }

  getBg(fameId: number): string {
    return `${PathDefine.uiHead.s_celebrity.img.head}/mrt_bg_${UtilUI.numberToStr(fameId)}/spriteFrame`;
  }

  /** Lights the dot of each title whose holder the player has not honoured yet. */
  updateRed(): void {
    for (const fameId of TITLES) {
      const state = this.infos.get(fameId);
      const isOn = state ? state.isPraise === 0 : this.getChampions(fameId) !== undefined;
      light(Red.keys['fame{0}'], isOn, [fameId]);
    }
  }
}
