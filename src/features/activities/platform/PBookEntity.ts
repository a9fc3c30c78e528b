import { SysDefine } from '../../../base/SysDefine';
import { LocalSave } from '../../../framework/common/LocalSave';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { Agent, Expansion } from '../../../launcher/agent/Agent';

import { CreativeSwitchEnum } from '../../../launcher/GameCFG';
import { PShortcutEntity } from './PShortcutEntity';
import type { PTaskState } from './PTaskUI';

/** Reminds the player to bookmark the game, until he ticks a box. */
@BindSys(SysDefine.S104)
@regClassNameSign('PBookEntity')
export class PBookEntity extends PShortcutEntity {
  override prefabPath = PathDefine.uiHead.ptasks.book_prefab;

  static override genDefaultParam(): CreativeSwitchEnum {
    return CreativeSwitchEnum.book;
  }

  protected override getState(param: CreativeSwitchEnum): PTaskState {
    return {
      openCall: () => {
        void Agent.expansionInterface(Expansion.book);
        this.dispose();
      },
      toggleCall: (isTicked) => {
        if (isTicked) LocalSave.setByPid(CreativeSwitchEnum[param], '1');
      },
    };
  }
}
