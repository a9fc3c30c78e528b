import { component } from '../../../engine';
import { ArenaResultComp } from './ArenaResultComp';

declare global {
  interface Components {
    ArenaWinComp: ArenaWinComp;
  }
}

@component('ArenaWinComp')
export class ArenaWinComp extends ArenaResultComp {}
