import { TextLanguage } from '../framework/common/TextLanguage';
import { TaEvent } from '../launcher/TaEvent';
import { TOTA } from '../launcher/TaUtil';
import { GameModel } from '../models/GameModel';

/** Tells the analytics that a pass of the campaign has ended; `result` is -2 if the player has left the board. */
export function reportPassEnd(passId: number, result: number): void {
  const { MMLine } = GameModel.inst;
  const chapter = MMLine.getChapterInfoById(Math.floor(passId / 100));
  const passName = TextLanguage.getText(chapter?.name ?? 0) + MMLine.getPassIdTitle(passId);
  TOTA(TaEvent.pass_end, { passId, passName, result });
}
