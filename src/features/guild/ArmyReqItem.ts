import { type Button, component, type Label } from '../../engine';
import { Utils } from '../../framework/common/Utils';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { Rec } from '../../net/schema/fields';
import { drawHead } from './drawHead';

declare global {
  interface Components {
    ArmyReqItem: ArmyReqItem;
  }
}

/** A player who wants to join the guild. */
@component('ArmyReqItem')
export class ArmyReqItem extends BaseComponent {
  assetDefault!: AssetDefaultComp;
  nameLb!: Label;
  powerLb!: Label;
  btnAgree!: Button;
  btnReject!: Button;

  clickAgree(): void {}
  clickReject(): void {}

  override onLoad(): void {
    this.btnAgree.node.on('click', () => this.clickAgree());
    this.btnReject.node.on('click', () => this.clickReject());
  }

  updateView(intro: Rec<'PlayerIntro'> | undefined): void {
    drawHead(this.assetDefault, intro);
    this.nameLb.text = intro?.name ?? '';
    this.powerLb.text = Utils.convertPower(intro?.power ?? 0);
  }
}
