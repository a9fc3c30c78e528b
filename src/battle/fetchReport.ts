import { Http } from '../launcher/Http';
import type { BattleDocument } from './BattleDocument';

/**
 * Fetches a report by its full URL. Returns null if there is no valid report; rejects if the server cannot be reached.
 */
export async function fetchReport(address: string): Promise<BattleDocument | null> {
  const answer = (await Http.get(address)) as Partial<BattleDocument> | string | null;
  if (typeof answer !== 'object' || !answer?.atkData || !answer.defData || !answer.result) return null;
  return answer as BattleDocument;
}
