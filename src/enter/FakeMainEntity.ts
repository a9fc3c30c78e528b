import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { SceneMgr } from '../framework/ecs/SceneMgr';
import { GameMgr } from '../framework/hub/GameMgr';
import { GuideListenerSystem } from '../features/guide/GuideListenerSystem';
import { openPassFight } from '../battle/openPassFight';
import { PathDefine } from '../framework/loader/PathDefine';
import { PSC } from '../base/PSC';
import { GameModel } from '../models/GameModel';
import type { Resp } from '../net/schema/fields';
import type { FakeMainView } from './FakeMainView';
import { LoadEntity } from './LoadEntity';
import { LoadingEntityType } from '../framework/hub/LoadingEntityType';

interface FirstFight {
  nextPassId: number;
  /** The board of this pass; null until the server has sent it */
  passData: Resp<'MLineComp'> | null;
}

/** The first screen of a new player: a look at the town and the campaign, and the way into the first fight. */
@regClassNameSign('FakeMainEntity')
export class FakeMainEntity extends Entity<FakeMainView, FirstFight> {
  override prefabPath = PathDefine.uiHead.fakeUI.fakeMain_prefab;
  private isStarting = false;

  override onInit(): void {
    this.view.onClickTab = (_event, tab) => this.onClickTab(Number(tab));
    this.view.onClickStartDuel = () => void this.onClickStartDuel();
  }

  private onClickTab(tab: number): void {
    this.view.switchTab(tab);
    if (GameModel.inst.MMiniGame.isHasMiniGame()) this.playMiniGame();
  }

  /**
   * Starts the mini game, and stops the tutorial from reacting during it. If it was played before, enters the game
   * instead, and the tutorial stays active.
   */
  private playMiniGame(): void {
    const isNext = this.isMiniGameNext;
    void LoadEntity.playMiniGame();
    if (isNext) SceneMgr.inst.activeEnv?.systemMgr.removeSystem(GuideListenerSystem);
  }

  private get isMiniGameNext(): boolean {
    const { MMiniGame } = GameModel.inst;
    return MMiniGame.isHasMiniGame() && !MMiniGame.isPlayed(MMiniGame.getMiniGameType());
  }

  private async onClickStartDuel(): Promise<void> {
    if (this.isStarting) return;
    // The tutorial allows no other taps.
    if (this.isMiniGameNext) return this.playMiniGame();
    this.isStarting = true;
    try {
      if (await this.openFight()) this.dispose();
    } finally {
      this.isStarting = false;
    }
  }

  private async openFight(): Promise<Entity | null> {
    const { nextPassId } = this.param;
    // If the loading could not get the board, asks for it again. A refusal by the server is shown as usual.
    this.param.passData ??= (await GameMgr.inst.sendMsgToServer(PSC.MLineComp, { lowPass: nextPassId })).sMsg;
    if (this.destroyed || this.param.passData === null) return null;
    return openPassFight(nextPassId, this.param.passData.seed, LoadingEntityType.defaultLoadingType);
  }
}
