import { component, type Label, type RichText } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetShowList } from '../../items/AssetShowList';

declare global {
  interface Components {
    CampOutRuleUI: CampOutRuleUI;
  }
}

@component('CampOutRuleUI')
export class CampOutRuleUI extends EntityView {
  liMainOut!: AssetShowList;
  liOtherOut!: AssetShowList;
  lbName!: Label;
  lbMainDec!: RichText;
  lbOtherDec!: RichText;
}
