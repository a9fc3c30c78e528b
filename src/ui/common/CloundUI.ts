import { type ClipPlayer, component } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    CloundUI: CloundUI;
  }
}

@component('CloundUI')
export class CloundUI extends EntityView {
  /** Its default clip draws the clouds together; "cloudPart" takes them apart again. */
  ani!: ClipPlayer;
}
