import type { UIRankItem } from '../../../../src/features/social/ranking/UIRankItem';
import { avatar, image, label, states } from '../../../kit';
import type { ImageOptions } from '../../../kit/pieces/image';
import { ROW_HEIGHT } from '../../../kit/measures';
import { type Handle, node } from '../../../prefab';

const PICTURES = 'ui/common/img3';
const WIDTH = 688;
const left = -WIDTH / 2;
const right = WIDTH / 2;

/** A row of a ranking, for its list and for the player's own place. */
export function rankItem(place: Pick<ImageOptions, 'at' | 'name'> = {}): Handle<UIRankItem> {
  const bgSp = image(`${PICTURES}/cm_di_ph2`, { ...place, size: [WIDTH, ROW_HEIGHT] });
  const mcSp = image(`${PICTURES}/cm_icon_ph1`, { name: 'medal', at: [left + 50, 0], hidden: true });
  const mcLabel = label({ name: 'rank', style: 'sum', at: [left + 44, 0], size: [66, 44] });
  const nomcLabel = label({
    name: 'unranked',
    text: 3020014,
    style: 'caption',
    fontSize: 22,
    at: [left + 44, 0],
    hidden: true,
  });

  const uiHead = avatar({ name: 'head', level: '', card: true, at: [left + 134, 4], scale: 0.86 });
  const nameLabel = label({ name: 'name', style: 'heading', align: 'left', at: [left + 206, 0] });
  const serverName = label({ name: 'server', style: 'caption', align: 'left', at: [left + 206, -22] });
  const who = node({ name: 'who' }, [nameLabel, serverName]);
  const crossState = who.with(
    'StateView',
    states(
      {
        of: nameLabel,
        at: [
          [left + 206, 0],
          [left + 206, 18],
        ],
      },
      { of: serverName, shown: [false, true] },
    ),
  );

  const icon = image('ui/icon/hero_country/icon_zhenying_1', {
    name: 'icon',
    at: [right - 38, 0],
    size: [44, 44],
  });
  const value = label({ name: 'value', style: 'sum', fontSize: 30, align: 'right', at: [right - 28, 0] });
  const worth = node({ name: 'worth' }, [value, icon]);
  const numState = worth.with(
    'StateView',
    states(
      { of: icon, shown: [false, true] },
      {
        of: value,
        at: [
          [right - 28, 0],
          [right - 70, 0],
        ],
      },
    ),
  );

  const free = label({
    name: 'free',
    text: '虚位以待',
    style: 'caption',
    align: 'left',
    at: [left + 206, 0],
  });
  bgSp.add(mcSp, mcLabel, nomcLabel, uiHead, who, worth, free);
  const state = bgSp.with('StateView', {
    // the last state, in which it starts, is empty: nobody is known before the server's answer
    ...states(
      { of: uiHead, shown: [false, true, false] },
      { of: who, shown: [false, true, false] },
      { of: worth, shown: [false, true, false] },
      { of: free, shown: [true, false, false] },
    ),
    _curstate: 2,
  });
  return bgSp.with('Rank/UIRankItem', {
    bgSp,
    mcSp,
    mcLabel,
    nomcLabel,
    nameLabel,
    value,
    uiHead,
    state,
    numState,
    icon,
    crossState,
    serverName,
  });
}
