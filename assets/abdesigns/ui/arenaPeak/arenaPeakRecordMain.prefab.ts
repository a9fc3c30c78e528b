import {
  atBottom,
  atTop,
  avatar,
  between,
  button,
  COMMON,
  empty,
  image,
  label,
  list,
  panel,
  popup,
  states,
  tabs,
  tabsOf,
} from '../../../kit';
import { node } from '../../../prefab';
import { gradeBadge, peakPlace, powerLabel } from './pieces';

/* Records of fights by the player and by the best players. Each fight can be watched again. */

const WIDTH = 608;
const left = -WIDTH / 2;
const right = WIDTH / 2;
const WORDS = ['胜利', '失败'];
const [GAIN, LOSS] = ['#2C8A3A', '#C43B36'];

/** The word for victory or defeat, with its two looks. */
function outcome(at: readonly [number, number]) {
  const word = label({ name: 'outcome', style: 'sum', fontSize: 26, at });
  return { word, looks: states({ of: word, text: WORDS, colour: [GAIN, LOSS] }) };
}
const replayButton = (at: readonly [number, number]) =>
  button('blue', { name: 'replay', text: '回放', width: 120, size: 'small', at });

function ownRow() {
  const { word, looks } = outcome([left + 54, 22]);
  const resoult = label({ name: 'result', style: 'sum', fontSize: 24, at: [left + 54, -18] });
  const head = avatar({ name: 'head', level: '', card: true, at: [left + 160, 6], scale: 0.78 });
  const playName = label({
    name: 'name',
    style: 'heading',
    fontSize: 26,
    align: 'left',
    at: [left + 222, 34],
  });
  const uiPower = powerLabel({ at: [left + 222, 2] });
  const serverName = label({
    name: 'server',
    style: 'caption',
    fontSize: 22,
    align: 'left',
    at: [left + 222, -32],
  });
  const time = label({
    name: 'time',
    style: 'caption',
    fontSize: 22,
    align: 'right',
    at: [right - 150, -32],
  });
  const score = label({ name: 'score', style: 'sum', fontSize: 26, at: [right - 78, 38] });
  const btnReplay = replayButton([right - 78, -16]);
  const row = image(`${COMMON}/row`, { name: 'row', size: [WIDTH, 128] }).add(
    word,
    resoult,
    head,
    playName,
    uiPower,
    serverName,
    time,
    score,
    btnReplay,
  );
  const state = row.with('StateView', looks);
  return row.with('arenaPeak/UIArenaPeakRecordMySelfItem', {
    resoult,
    state,
    score,
    uiPower,
    playName,
    serverName,
    time,
    btnReplay,
    avatar: head,
  });
}

const SIDE = 128;
/** A player with the first of the player's teams below. */
function side(y: number) {
  const { word, looks } = outcome([left + 46, 26]);
  const head = avatar({ name: 'head', level: '', card: true, at: [left + 124, 26], scale: 0.66 });
  const playName = label({
    name: 'name',
    style: 'heading',
    fontSize: 24,
    align: 'left',
    at: [left + 176, 42],
  });
  const uiPower = powerLabel({ at: [left + 176, 12] });
  const serverName = label({
    name: 'server',
    style: 'caption',
    fontSize: 22,
    align: 'left',
    at: [left + 320, 12],
  });
  const uiGrade = gradeBadge({ at: [right - 130, 28], scale: 0.44 });
  const score = label({ name: 'score', style: 'sum', fontSize: 24, align: 'right', at: [right - 24, 26] });
  const uiHero = Array.from({ length: 8 }, (_, i) =>
    peakPlace({ name: `hero${i + 1}`, side: 62, at: [left + 50 + i * 72, -46] }),
  );
  const one = node({ name: 'side', at: [0, y], size: [WIDTH, SIDE] }, [
    word,
    head,
    playName,
    uiPower,
    serverName,
    uiGrade,
    score,
    ...uiHero,
  ]);
  const state = one.with('StateView', looks);
  return one.with('arenaPeak/UIArenaPeakRecordKingSingleItem', {
    state,
    score,
    uiPower,
    playName,
    serverName,
    uiGrade,
    uiHero,
    avatar: head,
  });
}

function kingRow() {
  const items = [side(134), side(-24)];
  const time = label({ name: 'time', style: 'caption', fontSize: 22, align: 'left', at: [left + 24, -158] });
  const btnReplay = replayButton([right - 84, -154]);
  const row = image(`${COMMON}/row`, { name: 'row', size: [WIDTH, 420] }).add(...items, time, btnReplay);
  return row.with('arenaPeak/UIArenaPeakRecordKingItem', { time, items, btnReplay });
}

const title = label({ name: 'title', style: 'title' });
const kinds = tabs(['我的战报', '巅峰对决'], { name: 'tabs', width: 420 });
const recordMyList = list({ name: 'own', size: [WIDTH, 760], row: ownRow() });
const recordKingList = list({ name: 'kings', size: [WIDTH, 760], row: kingRow() });
const nothing = empty('还没有战斗记录', { hidden: true });
export default popup(
  panel({ title, size: [672, 1060], grows: true }, [
    atTop(kinds, 100),
    between(recordMyList, 188, 92),
    between(recordKingList, 188, 92),
    nothing,
    atBottom(label({ text: '记录最新10条的战斗信息', style: 'caption' }), 46),
  ]),
).with('arenaPeak/UIArenaPeakRecordMain', {
  title,
  recordMyList,
  recordKingList,
  nothing,
  uiBtnTab: kinds.get('Button/UIBtnTab'),
  uiBtnScale: tabsOf(kinds),
});
