import { regClassNameSign } from '../framework/ecs/classSigns';
import { DefaultEnv } from '../framework/ecs/DefaultEnv';
import { Scene } from '../framework/ecs/Scene';

export const SceneName = { LaunchScene: 'launch' } as const;

/** The one scene of the game: the login's, with the game's screens in it. */
@regClassNameSign('LaunchScene')
export class LaunchScene extends Scene {
  readonly name = SceneName.LaunchScene;

  override onInit(): void {
    super.onInit();
    this.envMgr!.setDefaultEnv(DefaultEnv);
  }
}
