import { component } from '../../engine';
import { ShareWinComp } from './ShareWinComp';

declare global {
  interface Components {
    ShareLostComp: ShareLostComp;
  }
}

/** The hero who has beaten the player. */
@component('ShareLostComp')
export class ShareLostComp extends ShareWinComp {}
