import { DuelView } from '../../../battle/DuelView';
import { MLineHelper } from '../../campaign/MLineHelper';
import { LoadingEntityType } from '../../../framework/hub/LoadingEntityType';
import type { Resp } from '../../../net/schema/fields';

/** Opens the board of a running match, even in the middle of a round. Does nothing if the data can't be read. */
export async function startMergedFight(match: Resp<'CompArenaMatchSuc'> | null): Promise<void> {
  const input = match?.xround && MLineHelper.getArenaMergeDuelParmas(match);
  if (input) await DuelView.open(input, LoadingEntityType.defaultLoadingType);
}
