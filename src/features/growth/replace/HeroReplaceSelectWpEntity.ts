import { closesWithEvent } from '../../activities/closesWithEvent';
import type { SceneNode } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { AssetComp6 } from '../../../items/AssetComp6';
import { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import { renderAsset } from '../../../items/AssetHelper';
import { SelectedStyle } from '../../../items/AssetShowList';
import { HeroReplaceHelper, type ReplaceChoice } from './HeroReplaceHelper';
import { type ReplaceSelectParam, ReplaceSelection } from './ReplaceSelection';

interface Param extends ReplaceSelectParam {
  wps: readonly number[];
}

const SIZE = 150;
const USUAL_SIZE = 116;

@closesWithEvent(({ aid }: Param) => aid)
@regClassNameSign('HeroReplaceSelectWpEntity')
export class HeroReplaceSelectWpEntity extends ReplaceSelection<Param> {
  protected override readonly words = [Strings.s3192305, Strings.s3192314, Strings.s3192313] as const;
  protected override readonly itemScale = SIZE / USUAL_SIZE;

  protected override getChoices(): ReplaceChoice[] {
    return HeroReplaceHelper.getSelectWpList(this.param.wps, this.param.selectEids);
  }

  protected override draw(row: SceneNode, { info, select }: ReplaceChoice): void {
    renderAsset(row, info);
    const item = row.getComponent(AssetDefaultComp)!;
    const mark = item.getComp(AssetComp6) ?? item.registComp(AssetComp6);
    if (!mark) return;
    mark.node.active = select;
    mark.setState(SelectedStyle.hero);
  }
}
