import {
  attribute,
  attributes,
  avatar,
  ball,
  chip,
  chips,
  image,
  item,
  label,
  panel,
  power,
  rankNum,
  rankRow,
  skill,
  stars,
} from '../../../kit';
import { type AnyHandle, node } from '../../../prefab';
import { ART, put } from './screenParts';

/*
 * All widgets that show players, heroes and their numbers, on one page.
 */

const HEAD = 'ui/icon/hero_head/1';

const caption = (x: number, y: number, text: string) =>
  put(x, y, label({ text, colour: '#CFF3EA', fontSize: 20, align: 'left' }));

/** Sets the texts of labels by their names, as the game does by code. */
function write<T extends AnyHandle>(piece: T, texts: Record<string, string>): T {
  for (const [name, text] of Object.entries(texts))
    piece.child(name).set({ hidden: false }).get('Label').set({ text });
  return piece;
}

const [chosen, empty] = [avatar({ head: HEAD }), avatar()];
chosen.get('StateView').set({ _curstate: 1 });
empty.get('StateView').set({ _curstate: 2 });

const gains = attributes(3);
for (const row of ['row0', 'row1', 'row2'])
  write(gains.child(row), { name: '攻击', value: '1250', next: '130↑' });

const water = ball();
water.get('ProgressBar').set({ progress: 0.6 });
water.child('inside/line').set({ at: [0, 10] });

const got = image('ui/common/img/item_got').add(image('ui/common/img/got'));

const growth = panel({ title: '属性', size: [672, 420] }, [
  write(attribute({ at: [0, 60] }), { name: '攻击', value: '1250', next: '1380↑' }),
  write(attribute({ at: [0, 8], middle: true }), { name: '暴击', value: '12.5%' }),
  rankRow({ at: [0, -100] }),
  write(rankNum({ at: [230, -100] }), { lb: '4-10' }),
]);

export default node({ size: [720, 1280] }, [
  image(`${ART}/page`, { at: [360, 0] }),
  caption(24, 30, 'resource bars'),
  put(704, 80, chips().add(chip({ icon: 'ui/icon/item/ticket_1', text: '12/60' }), chip({ text: '98.6k' }))),
  caption(24, 150, 'players'),
  put(90, 230, avatar({ head: HEAD, level: 'Lv.58' })),
  put(210, 230, chosen),
  put(330, 230, empty),
  put(550, 230, power({ text: '1.286m' })),
  caption(24, 330, 'heroes'),
  put(80, 400, skill({ icon: 'ui/icon/skill/skill_12' })),
  put(190, 400, skill({ icon: 'ui/icon/skill/skill_3' })),
  put(330, 400, stars(5, { size: 36 })),
  put(470, 400, item({ quality: 5, icon: 'ui/icon/item/item_2', count: '3' }).add(got)),
  put(620, 400, water),
  put(360, 720, growth),
  caption(24, 980, 'on pictures'),
  put(280, 1080, gains),
]);
