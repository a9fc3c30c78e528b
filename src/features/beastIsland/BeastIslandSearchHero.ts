import { component, type Label, type SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { renderAsset } from '../../items/AssetHelper';
import { SearchErr } from './BeastIslandDefine';
import type { Candidate } from './BeastIslandSearchTeamEntity';

declare global {
  interface Components {
    BeastIslandSearchHero: BeastIslandSearchHero;
  }
}

/** A hero in the list of candidates, with a tick when chosen and a note when busy elsewhere. */
@component('BeastIslandSearchHero')
export class BeastIslandSearchHero extends BaseComponent {
  item!: AssetDefaultComp;
  selected!: SceneNode;
  busyLb!: Label;
  busy!: SceneNode;

  updateView({ hero, selected, err }: Candidate): void {
    renderAsset(this.item, hero);
    this.selected.active = selected;
    this.busy.active = !selected && err !== SearchErr.None;
    this.busyLb.text = (err & SearchErr.Ing) !== 0 ? TextLanguage.getText(Strings.s1000052) : '';
  }
}
