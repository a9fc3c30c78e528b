import { picture, sheet } from '../../../../art';
import { type ArenaGate, arenaStoreys, STOREY, storey } from '../../../../kit/scenery';

const gate = (name: ArenaGate) => picture([STOREY.width, STOREY.height], storey(arenaStoreys[name]));

/** The storeys of the tower of arenas. */
export default sheet({
  cw_jj_jjc: gate('classic'),
  cw_jj_dfjj: gate('peak'),
  cw_jj_hcjjc: gate('merge'),
  cw_jj_zszz: gate('gods'),
  cw_jj_zszzs: gate('allGods'),
});
