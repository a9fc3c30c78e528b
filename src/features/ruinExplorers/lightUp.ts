import { Color, type Sprite } from '../../engine';
import { GameModel } from '../../models/GameModel';

/** The light in which the ruins of each set lie: day, evening and night. */
const LIGHTS = ['#FFFFFF', '#FFC08C', '#8FA2F0'];

export function lightUp(ground: Sprite, aid: number): void {
  const { act = 1 } = GameModel.inst.MRuinExplorers.getActionRawData(aid) ?? {};
  ground.color = Color.parse(LIGHTS[act - 1] ?? '');
}
