import { managers } from '../managers';
import { BindSystem } from './BindSystem';
import { regClassNameSign } from './classSigns';
import { DriveLateUpdateSystem } from './DriveLateUpdateSystem';
import { DriveUpdateSystem } from './DriveUpdateSystem';
import { Env } from './Env';
import { ScheduleSystem } from './ScheduleSystem';
import { systemNamed } from './systemClasses';
import { TimeStatisticsSystem } from './TimeStatisticsSystem';

/** The environment in which the game's screens live. */
@regClassNameSign('DefaultEnv')
export class DefaultEnv extends Env {
  constructor(sceneName: string) {
    super(sceneName);
    const { screenShot, occlusion, dynamicAtlas } = managers.Switch;
    this.sysCtors = [
      BindSystem,
      DriveUpdateSystem,
      DriveLateUpdateSystem,
      systemNamed('ClickOptSystem'),
      systemNamed('EmptyCloseSystem'),
      systemNamed('ResourceBarSystem'),
      screenShot && systemNamed('ScreenShotSystem'),
      systemNamed('MaskSystem'),
      ScheduleSystem,
      systemNamed('AddPrefabSystem'),
      systemNamed('MusicSystem'),
      occlusion && systemNamed('OcclusionSystem'),
      dynamicAtlas && systemNamed('DynamicAtlasSystem'),
      TimeStatisticsSystem,
    ];
  }
}
