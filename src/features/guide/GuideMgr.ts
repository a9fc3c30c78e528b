import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { Singleton } from '../../framework/ecs/Singleton';
import { GuideEvent, GuideEventId } from '../../framework/hub/GuideEvent';
import { Switch } from '../../launcher/Switch';
import { GameModel } from '../../models/GameModel';
import type { Tree } from './behavior/BehaviorTree';
import { GuideListenerSystem } from './GuideListenerSystem';
import { GuideStep } from './GuideStep';
import { GuideTreeBuilder } from './GuideTreeBuilder';
import { LESSONS_AT_A_TIME } from './ModelGuide';
import { gbTree } from './steps/GBTree';

// Screens with the result of a fight that a board has decided
const VICTORY = 'share_win';
const DEFEAT = 'share_lost';

/** Runs the tutorial for new players, if the page or the player has switched it on. */
export class GuideMgr extends Singleton<GuideMgr>() {
  /** True once no chain runs. */
  finish = false;
  private running: Tree | null = null;

  /** Called when the player enters the game. */
  start(): void {
    this.stop();
    if (Switch.GUI) GameModel.inst.MGuide.initIds();
    GuideEvent.inst.addNotify(GuideEventId.ViewEnter, this.onScreen, this);
    const chains = gbTree('gbRoot')
      .call(() => (this.finish = false))
      .ifElse(() => Switch.GUI, Switch.GUI ? GuideTreeBuilder.buildGuideTree() : null)
      .call(() => (this.finish = true));
    const systems = () => SceneMgr.inst.activeEnv?.systemMgr;
    this.running = gbTree('guideTree')
      .call(() => systems()?.addSystem(GuideListenerSystem))
      .sequence(chains)
      .call(() => systems()?.removeSystem(GuideListenerSystem));
    void this.running.run();
  }

  /**
   * A victory allows further lessons. After a defeat none begins, as the player wants to strengthen his
   * heroes.
   */
  private readonly onScreen = (name: string): void => {
    const { MGuide } = GameModel.inst;
    if (name === VICTORY) MGuide.lessonsLeft = LESSONS_AT_A_TIME;
    else if (name === DEFEAT) MGuide.lessonsLeft = 0;
  };

  stop(): void {
    GuideEvent.inst.removeNotify(GuideEventId.ViewEnter, this);
    this.running?.stop();
    this.running = null;
    GuideStep._curMast1GuideSkipCb = null;
    SceneMgr.inst.activeEnv?.systemMgr.removeSystem(GuideListenerSystem);
  }

  override onDestroyInstance(): void {
    this.stop();
  }
}
