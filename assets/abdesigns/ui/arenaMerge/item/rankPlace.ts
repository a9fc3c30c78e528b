import type { UIArenaMergeRankPageItem } from '../../../../../src/features/arenas/merged/UIArenaMergeRankPageItem';
import { avatar, image, label, placeStates } from '../../../../kit';
import { type Handle, node } from '../../../../prefab';

export const PLACE = [218, 186] as const;

/** A player on one of the first three places, with the player's grade. */
export function rankPlace(at: readonly [number, number]): Handle<UIArenaMergeRankPageItem> {
  const bg = image('ui/bigBG/jjc_di_1', { name: 'place', at, size: PLACE });
  const rankIcon = image('ui/common/img3/cm_icon_ph1', { name: 'medal', at: [-78, 62], scale: 0.8 });
  const head = avatar({ name: 'head', card: true, at: [0, 34], scale: 0.74 });
  const gradeIcon = image('ui/arenaMerge/img/chjjc_dw_01', { name: 'grade', at: [74, 50], scale: 0.34 });
  const playName = label({ name: 'name', style: 'heading', fontSize: 23, at: [0, -32], size: [196, 30] });
  const serverName = label({ name: 'server', style: 'caption', fontSize: 22, at: [-52, -64] });
  const score = label({ name: 'score', style: 'sum', fontSize: 23, at: [46, -64] });
  const who = node({ name: 'who' }, [head, gradeIcon, playName, serverName, score]);
  const free = label({ name: 'free', text: '虚位以待', style: 'caption' });
  bg.add(rankIcon, who, free);
  const state = bg.with('StateView', placeStates(rankIcon, who, free));
  return bg.with('arenaMerge/UIArenaMergeRankPageItem', {
    rankIcon,
    bg,
    state,
    playName,
    serverName,
    score,
    gradeIcon,
    avatar: head.get('UIAvatarComp'),
  });
}
