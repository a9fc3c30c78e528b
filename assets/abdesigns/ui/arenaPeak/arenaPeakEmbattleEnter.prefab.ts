import { button, dialog, image, popup, row, SCREENS } from '../../../kit';

/* The choice between the teams for attack and for defence, three each. */

const enter = (name: string) =>
  button('blue', { name, text: '进入布阵', width: 190, size: 'small', at: [148, 0] });
const [btnAttack, btnDefend] = [enter('attack'), enter('defend')];
const line = (text: string, words: string, y: number, action: typeof btnAttack, sign: string) => {
  return row({
    width: 500,
    at: [0, y],
    heading: text,
    line: words,
    item: image(sign, { size: [72, 72] }),
    action,
  });
};
export default popup(
  dialog({ title: 7104065, size: [560, 420], close: true }, [
    line('进攻阵容', '挑战时出战', 62, btnAttack, `${SCREENS}/swords`),
    line('防守阵容', '防守时出战', -82, btnDefend, 'ui/common/img3/cm_prop14'),
  ]),
).with('arenaPeak/UIArenaPeakEmbattleEnter', { btnAttack, btnDefend });
