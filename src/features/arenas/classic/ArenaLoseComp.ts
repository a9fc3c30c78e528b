import { component } from '../../../engine';
import { ArenaResultComp } from './ArenaResultComp';

declare global {
  interface Components {
    ArenaLoseComp: ArenaLoseComp;
  }
}

@component('ArenaLoseComp')
export class ArenaLoseComp extends ArenaResultComp {}
