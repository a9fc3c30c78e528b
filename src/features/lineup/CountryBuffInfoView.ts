import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    CountryBuffInfoView: CountryBuffInfoView;
  }
}

@component('CountryBuffInfoView')
export class CountryBuffInfoView extends EntityView {
  list!: List;
}
