import { regClassNameSign } from '../framework/ecs/classSigns';
import { DefaultEnv } from '../framework/ecs/DefaultEnv';
import { Scene } from '../framework/ecs/Scene';

export const SceneName = { LaunchScene: 'launch' } as const;

/** The only scene of the game: that of the login, to which the game adds its screens */
@regClassNameSign('LaunchScene')
export class LaunchScene extends Scene {
  readonly name = SceneName.LaunchScene;

  override onInit(): void {
    super.onInit();
    this.envMgr!.setDefaultEnv(DefaultEnv);
  }
}
