import { ArmyPost } from '../../base/Define';
import { component, type Label } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { showOffLineString } from '../../framework/common/timeTexts';
import { secondsNow } from '../../models/serverClock';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { Rec } from '../../net/schema/fields';
import { UtilUI } from '../../ui/composite/UtilUI';
import { PostDes } from './ArmyDefine';
import { drawHead } from './drawHead';
import type { ArmyMember } from './ModelArmy';

declare global {
  interface Components {
    ArmyContentItem: ArmyContentItem;
  }
}

/** A member in the list of the guild's hall. */
@component('ArmyContentItem')
export class ArmyContentItem extends BaseComponent {
  defaultComp!: AssetDefaultComp;
  nameLb!: Label;
  postLb!: Label;
  timeLb!: Label;

  clickSelf(): void {}

  override onLoad(): void {
    this.node.on('click', () => this.clickSelf());
  }

  updateView({ post }: ArmyMember, intro: Rec<'PlayerIntro'> | undefined): void {
    drawHead(this.defaultComp, intro);
    this.nameLb.text = UtilUI.getPlayerName(intro);
    this.postLb.text = TextLanguage.getText(PostDes[(post || ArmyPost.INVALID) as ArmyPost]);
    this.timeLb.text = intro?.logoutTime
      ? showOffLineString(secondsNow() - intro.logoutTime)
      : TextLanguage.getText(Strings.s3100036);
  }
}
