import { Singleton } from '../framework/ecs/Singleton';

/** What the server says of battles, for the battle screen. */
export class DuelHelper extends Singleton<DuelHelper>() {
  /** The player may skip battles of the campaign. */
  pveSkipDuel = true;
  /** Where battle reports are, with a "/" at the end. */
  duelPost = '';
  /** How many reports the series has that is being shown. */
  batUrlNum = 0;
}
