import { image, page, redDot, sign, touchable } from '../../../kit';
import { doorSpots } from '../../../kit/scenery';
import { color, node } from '../../../prefab';

/* The world behind the town's crystal gate, with four gates. */

const door = (name: string, text: string, picture: keyof typeof doorSpots, red?: number) => {
  const [x, y, scale] = doorSpots[picture];
  const words = node({ name: 'openTip', at: [0, -128], hidden: true });
  words.with('BaseRichText', { fontSize: 22, lineHeight: 26, color: color('#FFFFFF') });
  const piece = touchable(
    { name, at: [x - 360, 640 - y], size: [200, 220], scale },
    image(`ui/exoticWorld/img/door_${picture}`, { name: 'door' }),
    sign(text, { at: [0, -90] }),
    words,
  );
  if (red === undefined) return piece;
  const dot = redDot({ at: [70, 56] });
  dot.with('RedNodeComp', { redName: `system${red}` });
  return piece.add(dot);
};

const btnAltar = door('btnAltar', '祭坛', 'altar', 31);
const btnBeast = door('btnBeast', '神兽阁', 'pets', 70);
const btnEquipCast = door('btnEquipCast', '铸造学院', 'college', 90);
const btnNull2 = door('btnNull2', '敬请期待', 'closed');

export default page({ title: 7104015, ground: 'ui/bigBG/exotic' }, [
  btnAltar,
  btnBeast,
  btnEquipCast,
  btnNull2,
]).with('ExoticWorldMainUI', {
  btnAltar,
  btnBeast,
  btnEquipCast,
  btnNull2,
});
