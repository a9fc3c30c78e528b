import { sheet } from '../../../../art';
import { gateLight, gatePicture } from '../../../../kit/scenery';

/** The gates outside the town. */
export default sheet({
  gate_daily: gatePicture('dungeon-gate', 'coral', ['#FFE3B0', '#E8823A']),
  gate_tower: gatePicture('white-tower', 'mint', ['#C9FFF0', '#1F8B96']),
  gate_maze: gatePicture('maze', 'copper', ['#FFF0C0', '#A8702C']),
  gate_camp: gatePicture('camping-tent', 'leaf', ['#E4FFC0', '#3E8F4A']),
  gate_war: gatePicture('hill-fort', 'steel', ['#E6ECFF', '#4A5AA8']),
  gate_island: gatePicture('island', 'leaf', ['#C9F6FF', '#2E7FC0']),
  gate_arena: gatePicture('crossed-swords', 'gold', ['#FFD6C0', '#B8323A']),
  gate_light: gateLight(),
});
