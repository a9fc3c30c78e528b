import { ASSET } from '../../../../src/base/ASSET';
import type { ItemSubType } from '../../../../src/base/ItemDefine';
import type { SceneNode } from '../../../../src/engine';
import type { ArenaPlayerHead } from '../../../../src/features/arenas/classic/ArenaPlayerHead';
import type { ArenaRankItem } from '../../../../src/features/arenas/classic/ArenaRankItem';
import type { ArenaScore } from '../../../../src/features/arenas/classic/ArenaScore';
import { assetItem, atBottom, chips, COMMON, image, label, SCREENS, states } from '../../../kit';
import { type AnyHandle, type Handle, node } from '../../../prefab';

/* Pieces that several screens of the arena use. */

const MEDALS = 'ui/common/img3';

/**
 * A player's head in a ring that is also shown while the place is empty. Returns the node to add and the head to
 * fill.
 */
export function seatOf(place: { at?: readonly [number, number]; scale?: number }) {
  const head = assetItem({ name: 'head' });
  const ring = image(`${SCREENS}/avatar`, { size: [112, 112] });
  return [node({ name: 'seat', ...place }, [ring, head]), head] as const;
}

/** A player's power with crossed swords, on paper. */
function powerLine(at: readonly [number, number]) {
  const powerLb = label({
    name: 'power',
    style: 'sum',
    fontSize: 22,
    align: 'left',
    at: [at[0] + 32, at[1]],
  });
  return [image(`${SCREENS}/swords`, { at: [at[0] + 12, at[1]], size: [24, 24] }), powerLb] as const;
}

/** A row of the ranking. */
export function rankItem({ width = 688, own = false } = {}): Handle<ArenaRankItem> {
  const left = -width / 2;
  const ground = image(`${COMMON}/${own ? 'row_on' : 'row'}`, {
    name: own ? 'own' : 'row',
    size: [width, 104],
  });
  const medal = image(`${MEDALS}/cm_icon_ph1`, { name: 'medal', at: [left + 50, 0] });
  const rankLb = label({ name: 'rank', style: 'sum', at: [left + 50, 0], size: [76, 44] });
  const [seat, head] = seatOf({ at: [left + 144, 0], scale: 0.74 });
  const nameLb = label({ name: 'name', style: 'heading', fontSize: 27, align: 'left', at: [left + 204, 22] });
  const [swords, powerLb] = powerLine([left + 204, -20]);
  const scoreLb = label({ name: 'score', style: 'sum', align: 'right', at: [-left - 28, 0] });
  ground.add(medal, rankLb, seat, nameLb, swords, powerLb, scoreLb);
  const state = ground.with('StateView', {
    ...states(
      {
        of: medal,
        shown: [true, true, true, false],
        image: [1, 2, 3].map((place) => `${MEDALS}/cm_icon_ph${place}`),
      },
      { of: rankLb, shown: [false, false, false, true] },
    ),
    _curstate: 3,
  });
  return ground.with('ArenaRankItem', { rankLb, powerLb, head, nameLb, scoreLb, state });
}

/** A player's head, name and power, placed from the middle of the head. */
export function playerHead(at: readonly [number, number]): Handle<ArenaPlayerHead> {
  const [seat, headItem] = seatOf({ scale: 0.86 });
  const nameLb = label({ name: 'name', style: 'heading', fontSize: 27, align: 'left', at: [66, 34] });
  const [swords, powerLb] = powerLine([66, 0]);
  const player = node({ name: 'player', at }, [seat, nameLb, swords, powerLb]);
  return player.with('ArenaPlayerHead', { headItem, nameLb, powerLb });
}

export function score(at: readonly [number, number]): Handle<ArenaScore> {
  const scoreLb = label({ name: 'num', style: 'sum', fontSize: 22, align: 'left', at: [50, 0] });
  const words = label({ text: 3020026, style: 'caption', align: 'left' });
  return node({ name: 'score', at }, [words, scoreLb]).with('ArenaScore', { scoreLb });
}

/** The line below a list of rivals: how many fights are free, and the player's tickets with a button to buy more. */
export function fightsLeft(
  free: AnyHandle,
  bottom: number,
): { line: Handle<SceneNode>; tickets: Handle<SceneNode> } {
  free.source.fields.at = [-120, 0];
  const tickets = chips({ name: 'tickets', at: [262, 0] });
  return { line: atBottom(node({ name: 'fightsLeft', size: [608, 44] }, [free, tickets]), bottom), tickets };
}

/** The entry of the tickets for the screen's `ResourceBarsComp`. */
export const ticketBar = (parentNode: Handle<SceneNode>, subId: ItemSubType) => ({
  parentNode,
  compList: [{ proId: ASSET.item, subId, isShowAddBtn: true }],
});
