import type { SoundsSource } from '../../../sources';

/** The names by which the game's code asks for sounds. `merge2` and the like are also in its list of merge sounds. */
export default {
  ty_btn: 'button',
  coin: 'coin',
  reward: 'reward',
  levelUp: 'levelUp',
  starUp: 'starUp',
  grow: 'grow',
  wear: 'wear',

  // the board
  sx_12: 'lift',
  sx_13: 'swap',
  sx_14: 'stone',
  merge2: 'merge2',
  merge3: 'merge3',
  merge4: 'merge4',
  merge5: 'merge5',
  sx_01: 'combo1',
  sx_04: 'combo3',
  sx_05: 'combo5',
  sx_06: 'combo6',
  sx_15: 'combo11',
  sx_02: 'fly',
  sx_03: 'land1',
  sx_07: 'land2',
  sx_08: 'land3',
  sx_09: 'land4',
  sx_10: 'combo8',
  sx_11: 'sweep',
  sx_16: 'combo16',

  // the fight
  duel_sound1: 'sword',
  duel_sound2: 'arrow',
  duel_sound3: 'clash1',
  duel_sound4: 'clash2',
} satisfies SoundsSource;
