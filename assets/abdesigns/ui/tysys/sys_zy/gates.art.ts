import { sheet } from '../../../../art';
import { gateLight, gatePicture, lodges } from '../../../../kit/scenery';

/** The gates outside the town. */
export default sheet({
  gate_daily: gatePicture('dungeon-gate', 'coral', ['#FFE3B0', '#E8823A'], lodges.daily),
  gate_tower: gatePicture('white-tower', 'mint', ['#C9FFF0', '#1F8B96'], lodges.tower),
  gate_maze: gatePicture('maze', 'copper', ['#FFF0C0', '#A8702C'], lodges.maze),
  gate_camp: gatePicture('camping-tent', 'leaf', ['#E4FFC0', '#3E8F4A'], lodges.camp),
  gate_war: gatePicture('hill-fort', 'steel', ['#E6ECFF', '#4A5AA8'], lodges.war),
  gate_island: gatePicture('island', 'leaf', ['#C9F6FF', '#2E7FC0'], lodges.island),
  gate_arena: gatePicture('crossed-swords', 'gold', ['#FFD6C0', '#B8323A'], lodges.arena),
  gate_light: gateLight(),
});
