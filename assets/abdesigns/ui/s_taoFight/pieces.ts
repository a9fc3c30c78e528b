import type { SceneNode } from '../../../../src/engine';
import type { StateView } from '../../../../src/ui/display/StateView';
import { avatar, button, COMMON, image, label, sideBySide, states } from '../../../kit';
import { SIDES } from '../../../kit/scenery';
import { type AnyHandle, type Handle, node } from '../../../prefab';

export const IMG = 'ui/s_taoFight/img';
const HELD = 'ui/common/holding';

type At = readonly [x: number, y: number];

/** The ring and the flag of a place that players hold. The states of the child "side" are those of `SIDES`. */
export function holdingSigns([x, y]: At) {
  const ring = image(`${HELD}/ring_free`, { name: 'ring', at: [x, y] });
  const flag = image(`${HELD}/flag_own`, { name: 'flag', at: [x - 78, y + 22] });
  const side: Handle<StateView> = node({ name: 'side' }).with(
    'StateView',
    states(
      { of: ring, image: SIDES.map((one) => `${HELD}/ring_${one}`) },
      {
        of: flag,
        image: SIDES.map((one) => `${HELD}/flag_${one}`),
        shown: SIDES.map((one) => one !== 'free'),
      },
    ),
  );
  return { ring, flag, side };
}

interface GuildOptions {
  name: string;
  at: At;
  /** The node names of the guild's name and flag. */
  text: string;
  flag: string;
  fontSize?: number;
}

/** A guild's flag with its name. */
export function guildLine({ name, at, text, flag, fontSize = 22 }: GuildOptions): Handle<SceneNode> {
  const emblem = image('ui/common/img3/jt_flag_01', { name: flag, size: [30, 30] });
  const words = label({ name: text, style: 'entry', fontSize });
  return sideBySide({ name, at, gap: 4 }, [emblem, words]);
}

export const WIDTH = 608;

/** A past fight: the opponent, the result, and the button to watch the recording. */
export function battleRow(more: readonly AnyHandle[], height = 128): Handle<SceneNode> {
  const left = -WIDTH / 2;
  const result = image(`${IMG}/zszz_word_win`, { name: 'spri_result', at: [0, 18] });
  const score = label({ name: 'lbl_score', style: 'sum', fontSize: 24, at: [0, -22] });
  const up = (height - 128) / 2;
  return image(`${COMMON}/row`, { size: [WIDTH, height] }).add(
    node({ name: 'Node', at: [left + 54, up] }, [result, score]),
    avatar({ name: 'avatarComp', card: true, at: [left + 152, up + 4], scale: 0.8 }),
    label({
      name: 'lbl_name',
      style: 'heading',
      fontSize: 26,
      align: 'left',
      at: [left + 212, up + 34],
      size: [190, 36],
    }),
    node({ name: 'power', at: [left + 212, up + 2] }, [
      image('ui/common/img/swords', { at: [14, 0], size: [26, 26] }),
      label({ name: 'lbl', style: 'sum', fontSize: 23, align: 'left', at: [34, 0] }),
    ]),
    label({
      name: 'lbl_severName',
      style: 'caption',
      fontSize: 22,
      align: 'left',
      at: [left + 212, up - 34],
    }),
    label({ name: 'lbl_time', style: 'caption', fontSize: 22, align: 'right', at: [148, up - 34] }),
    button('blue', { name: 'btn_play', text: '回放', width: 120, size: 'small', at: [226, up - 18] }),
    ...more,
  ).node;
}

/** The root of a tab's page, as large as the window allows. */
export const tabPage = (content: readonly AnyHandle[]): Handle<SceneNode> => {
  const page = node({ size: [640, 820] }, content);
  page.with('Widget', { isAlignTop: true, isAlignBottom: true });
  return page;
};
