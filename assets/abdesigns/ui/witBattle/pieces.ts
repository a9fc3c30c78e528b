import { button, image, label, labelOf, states } from '../../../kit';
import { buttonTones } from '../../../kit/colours';
import { node } from '../../../prefab';

/** Width of the buttons, the same in all rows. */
export const WIDTH = 240;

type Place = readonly [x: number, y: number];

/** The buttons to merge an army and to let it fight, the latter with its price. */
export function witButtons(merge: Place, fight: Place) {
  const btnXiao = button('blue', { name: 'merge', text: '合成军队', width: WIDTH, at: merge });
  const advert = image('ui/sanxiao/img/advert', { name: 'advert', at: [84, 30], scale: 0.5 });
  btnXiao.add(advert);
  const btnState = btnXiao.node.with('StateView', states({ of: advert, shown: [false, true] }));

  const btnBattle = button('yellow', { name: 'fight', text: '开始', width: WIDTH, at: fight });
  const btnBattleText = labelOf(btnBattle);
  const btnBattleIcon = node({ name: 'icon', at: [24, 4], size: [38, 38] }).with('Sprite');
  const style = { size: 28, colour: buttonTones.yellow.label, font: 'number' } as const;
  const btnBattleNum = label({ name: 'price', style, align: 'left', at: [48, 4] });
  btnBattle.add(btnBattleIcon, btnBattleNum);
  const btnBattleState = btnBattle.node.with(
    'StateView',
    states(
      {
        of: btnBattleText,
        at: [
          [0, 4],
          [-48, 4],
        ],
      },
      { of: btnBattleIcon, shown: [false, true] },
      { of: btnBattleNum, shown: [false, true] },
    ),
  );
  return { btnXiao, btnState, btnBattle, btnBattleState, btnBattleText, btnBattleIcon, btnBattleNum };
}
