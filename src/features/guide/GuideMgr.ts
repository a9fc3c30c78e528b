import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { Singleton } from '../../framework/ecs/Singleton';
import { Switch } from '../../launcher/Switch';
import { GameModel } from '../../models/GameModel';
import type { Tree } from './behavior/BehaviorTree';
import { GuideListenerSystem } from './GuideListenerSystem';
import { GuideStep } from './GuideStep';
import { GuideTreeBuilder } from './GuideTreeBuilder';
import { gbTree } from './steps/GBTree';

/** Runs the tutorial for new players, if the page or the player has switched it on. */
export class GuideMgr extends Singleton<GuideMgr>() {
  /** True once no chain runs. */
  finish = false;
  private running: Tree | null = null;

  /** Called when the player enters the game. */
  start(): void {
    this.stop();
    if (Switch.GUI) GameModel.inst.MGuide.initIds();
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

  stop(): void {
    this.running?.stop();
    this.running = null;
    GuideStep._curMast1GuideSkipCb = null;
    SceneMgr.inst.activeEnv?.systemMgr.removeSystem(GuideListenerSystem);
  }

  override onDestroyInstance(): void {
    this.stop();
  }
}
