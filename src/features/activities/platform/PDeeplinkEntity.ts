import { ConfigEnum } from '../../../base/ConfigEnum';
import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { PiecemealCfgMgr } from '../../../config/PiecemealCfgMgr';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Reply } from '../../../framework/hub/GameMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { Agent, Expansion } from '../../../launcher/agent/Agent';

import { CreativeSwitchEnum } from '../../../launcher/GameCFG';
import { GameModel } from '../../../models/GameModel';
import { PShortcutEntity } from './PShortcutEntity';
import type { PTaskState } from './PTaskUI';

/** Offers a reward for continuing in the app. */
@BindSys(SysDefine.S103)
@regClassNameSign('PDeeplinkEntity')
export class PDeeplinkEntity extends PShortcutEntity {
  override prefabPath = PathDefine.uiHead.ptasks.deeplink_prefab;

  static override genDefaultParam(): CreativeSwitchEnum {
    return CreativeSwitchEnum.deeplink;
  }

  /** Overrides the base class, which updates the icons of the town: this icon stays. */
  override onDestroy(): void {}

  protected override getState(): PTaskState {
    return {
      rewards: PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.deeplink) ?? [],
      openCall: () => {
        // Must come first, as the jump leaves the page.
        void GameModel.inst.MRole.reqCompletePlatform('deeplink');
        void Agent.expansionInterface(Expansion.deeplink);
      },
    };
  }

  /** Needed here, as bound handlers apply only to the class that declares them. */
  @BindId(PSC.CompletePTask)
  protected _onJumped({ code }: Reply<PSC.CompletePTask>): void {
    if (code === 0) this.dispose();
  }
}
