import { component } from '../../engine';
import { ShareWinComp } from './ShareWinComp';

declare global {
  interface Components {
    ShareLostComp: ShareLostComp;
  }
}

/** Shows the hero who has beaten the player. */
@component('ShareLostComp')
export class ShareLostComp extends ShareWinComp {}
