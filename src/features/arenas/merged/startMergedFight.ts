import { DuelView } from '../../../battle/DuelView';
import { MLineHelper } from '../../campaign/MLineHelper';
import { LoadingEntityType } from '../../../framework/hub/LoadingEntityType';
import type { Resp } from '../../../net/schema/fields';

/** Opens the board of a match that has begun, also in the middle of a round. Nothing when it cannot be read. */
export async function startMergedFight(match: Resp<'CompArenaMatchSuc'> | null): Promise<void> {
  const input = match?.xround && MLineHelper.getArenaMergeDuelParmas(match);
  if (input) await DuelView.open(input, LoadingEntityType.defaultLoadingType);
}
