import { expect, test } from 'vitest';
import { DAY_S, HOUR_S } from '../../base/durations';
import { TextLanguage } from './TextLanguage';
import { managers } from '../managers';
import * as Time from './timeTexts';

const { style } = Time;

managers.Switch = { isReCharge: true } as typeof managers.Switch;
TextLanguage.langs = {
  2200003: '%d天',
  2200004: '%d小时',
  2200006: '%d分',
  2200007: '%d秒',
  2902001: '%d天%d时',
  2902002: '%d时%d分',
  3100141: '刚刚',
  3100033: '%d分钟前',
  3100034: '%d小时前',
  3100035: '%d天前',
  2440058: '%d天后',
  1000031: '%d年%d月%d日',
};

test.each([
  [style.HHMMSS, ['00:00:00', '00:00:00', '01:02:05', '100:00:00']],
  [style.HHMM, ['00:00', '00:00', '01:02', '100:00']],
  [style.DDHH, ['0天0小时', '0天0小时', '0天1小时', '4天4小时']],
  [style.DDHH_HHMMSS, ['00:00:00', '00:00:00', '01:02:05', '4天4小时']],
  [style.DDHH_HHMMSS_STR, ['0时0分0秒', '0时0分0秒', '1时2分5秒', '4天4时']],
  [style.MMSS, ['00:00', '00:00', '02:05', '00:00']],
  [99, ['', '', '', '']],
])('Time.onTimeStyle writes seconds in style %d', (how, expected) => {
  expect([-5, 0, 3725, 100 * HOUR_S].map((s) => Time.onTimeStyle(s, how))).toEqual(expected);
});

test.each([
  [Time.secondToTwoStr, ['1分5秒', '1时2分', '1天0时']],
  [Time.secondToDHOrHMStr, ['0时1分', '1时2分', '1天0时']],
  [Time.secondToDOrHMSStr, ['00:01:05', '01:02:05', '1天']],
  [Time.secondToMS, ['1分5秒', '62分5秒', '1440分0秒']],
  [Time.showOffLineString, ['1分钟前', '1小时前', '1天前']],
  [Time.showOpenLineString, ['00:01:05', '01:02:05', '1天后']],
])('a duration is written in words by %o', (write, expected) => {
  expect([65, 3725, DAY_S].map(write)).toEqual(expected);
});

test('a player who was away for a month is shown as away for seven days', () => {
  expect([59, 30 * DAY_S].map(Time.showOffLineString)).toEqual(['刚刚', '7天前']);
});

test('dates are written in the time zone of the device', () => {
  const t = new Date(2024, 2, 5, 7, 8, 9).getTime() / 1000;
  const { secondToYMD, timeToDateFormat, timeToDateFormat1, timeToDateHHMM, timeToDateNHHMM } = Time;
  expect(
    [secondToYMD, timeToDateFormat, timeToDateFormat1, timeToDateHHMM, timeToDateNHHMM].map((f) => f(t)),
  ).toEqual(['2024年3月5日', '2024/3/5', '3-5', '07:08', '2024.03.05  07:08']);
});
