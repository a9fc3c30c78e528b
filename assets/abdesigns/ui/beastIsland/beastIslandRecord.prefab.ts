import {
  AS_NEEDED,
  avatar,
  between,
  button,
  COMMON,
  empty,
  image,
  label,
  LINE,
  list,
  panel,
  popup,
} from '../../../kit';
import { node } from '../../../prefab';

/* A player who has won a floor, with both of the player's teams and recordings of their fights. */

const team = (name: string, y: number) => {
  const places = node({ name, at: [-62, y], size: [0, 66] });
  places.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 5 });
  const watch = button('blue', {
    name: `${name}Watch`,
    text: '观看',
    width: 104,
    size: 'small',
    at: [238, y],
  });
  return { places, watch };
};

const titleLb = label({ name: 'title', style: 'heading', align: 'left', at: [-168, 146] });
const playerHead = avatar({ card: true, name: 'head', at: [-234, 116], scale: 0.86 });
const playerNameLb = label({ name: 'player', align: 'left', at: [-168, 108] });
const playerValueNameLb = label({ name: 'value', style: 'caption', align: 'left', at: [-168, 72] });
const playerValueLb = label({ name: 'number', style: 'sum', fontSize: 23, align: 'left', at: [-62, 72] });
const [top, bottom] = [team('first', 0), team('second', -100)];
const row = image(`${COMMON}/row`, { name: 'row', size: [608, 372] }).add(
  titleLb,
  playerHead,
  playerNameLb,
  playerValueNameLb,
  playerValueLb,
  top.places,
  top.watch,
  bottom.places,
  bottom.watch,
);
row.with('BeastIslandRecordItem', {
  titleLb,
  playerHead,
  playerNameLb,
  playerValueNameLb,
  playerValueLb,
  topLayout: top.places,
  botLayout: bottom.places,
  topBtn: top.watch,
  botBtn: bottom.watch,
});

const rows = list({ size: [608, 754], row });
const nothing = empty('还没有人通过这座岛', { hidden: true });
export default popup(panel({ title: '通关记录', size: [672, 920] }, [between(rows, 112, 40), nothing])).with(
  'BeastIslandRecordView',
  { list: rows, nothing },
);
