import type { SoundsSource } from '../../../sources';

export default {
  sword: 'sword',
  arrow: 'arrow',
  spell: 'spell',
  hit: 'hit',
  crit: 'crit',
  heal: 'heal',
  death: 'death',
} satisfies SoundsSource;
