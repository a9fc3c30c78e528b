import type { UIRankRewardItem } from '../../../../src/features/social/ranking/UIRankRewardItem';
import { assetItem, avatar, button, COMMON, image, label, labelOf, redDot, states } from '../../../kit';
import { buttonTones } from '../../../kit/colours';
import { type Handle, node } from '../../../prefab';

const { green, disabled } = buttonTones;
const SIZE = [688, 140] as const;

/** A milestone of a ranking, with its reward and the first player who reached it. */
export function rankRewardItem(): Handle<UIRankRewardItem> {
  const rewardNode = assetItem({ name: 'item', at: [-276, 0], scale: 0.92 });
  const taskTitle = label({ name: 'goal', style: 'heading', align: 'left', at: [-204, 36] });

  const uiHead = avatar({ name: 'head', card: true, at: [-174, -24], scale: 0.58 });
  const nameLabel = label({ name: 'name', align: 'left', at: [-130, -24] });
  const nobody = label({
    name: 'nobody',
    text: '虚位以待',
    style: 'caption',
    align: 'left',
    at: [-204, -20],
  });
  const pioneer = node({ name: 'pioneer' }, [uiHead, nameLabel, nobody]);
  const state = pioneer.with(
    'StateView',
    states(
      { of: uiHead, shown: [false, true] },
      { of: nameLabel, shown: [false, true] },
      { of: nobody, shown: [true, false] },
    ),
  );

  // the button reacts to taps in every state
  const redNode = redDot({ at: [78, 32] });
  const face = button('green', { name: 'claim', width: 164, size: 'small', at: [240, 0] }).add(redNode);
  const picture = (tone: string) => `${COMMON}/btn_${tone}_small`;

  return image(`${COMMON}/row`, { size: SIZE })
    .add(rewardNode, taskTitle, pioneer, face)
    .with('Rank/UIRankRewardItem', {
      taskTitle,
      rewardNode,
      nameLabel,
      uiHead,
      state,
      button: face,
      rewardState: face.with(
        'StateView',
        states(
          { of: face.get('Sprite'), image: [picture('green'), picture('disabled'), picture('disabled')] },
          {
            of: labelOf(face),
            text: ['领取', '未达成', '已领取'],
            colour: [green.label, disabled.label, disabled.label],
          },
        ),
      ),
      redNode: redNode.node,
    });
}
