import { DAY_S, HOUR_S, MINUTE_S, WEEK_S } from '../../base/durations';
import { Strings } from './Strings';
import { TextLanguage } from './TextLanguage';

/*
 * Durations and moments as texts. All are in seconds, moments since 1970 and in the device's time zone.
 */

/** How a count-down is written. */
export enum style {
  HHMMSS = 0,
  HHMM = 1,
  DDHH = 2,
  DDHH_HHMMSS = 3,
  DDHH_HHMMSS_STR = 4,
  MMSS = 5,
}

/** A negative duration counts as 0. */
const due = (s: number): number => Math.max(s, 0);
const fill = (text: number, ...values: number[]): string => TextLanguage.getText(text, ...values.map(due));
const twoDigits = (value: number): string => String(value).padStart(2, '0');
const clockForm = (...parts: number[]): string => parts.map(twoDigits).join(':');

function split(s: number) {
  const left = due(s);
  return {
    days: secondToDay(left),
    allHours: secondToHour(left),
    hours: secondToHour(left % DAY_S),
    minutes: secondToMinute(left % HOUR_S),
    seconds: Math.floor(left % MINUTE_S),
  };
}

export const secondToDay = (s: number): number => Math.floor(s / DAY_S);
export const secondToHour = (s: number): number => Math.floor(s / HOUR_S);
export const secondToMinute = (s: number): number => Math.floor(s / MINUTE_S);

export const secondToDayStr = (s: number): string => fill(Strings.s2200003, secondToDay(s));
export const secondToHourStr = (s: number): string => fill(Strings.s2200004, secondToHour(s));
export const secondToMinuteStr = (s: number): string => fill(Strings.s2200006, secondToMinute(s));
const secondStr = (s: number): string => fill(Strings.s2200007, s);

/** Writes 01:02:05, or without hours 02:05, whatever the number of hours. */
export function secondToHMS(s: number, hasHours = true): string {
  const { allHours, minutes, seconds } = split(s);
  return hasHours ? clockForm(allHours, minutes, seconds) : clockForm(minutes, seconds);
}

export function secondToHM(s: number): string {
  const { allHours, minutes } = split(s);
  return clockForm(allHours, minutes);
}

/** Days and hours. */
export const secondToDH = (s: number): string => secondToDayStr(s) + secondToHourStr(s % DAY_S);
/** All minutes, also above 59, and seconds. */
export const secondToMS = (s: number): string => secondToMinuteStr(s) + secondStr(s % MINUTE_S);

/** Days and hours; below a day hours and minutes. */
export function secondToDHOrHMStr(s: number): string {
  const { days, hours, minutes } = split(s);
  return days > 0 ? fill(Strings.s2902001, days, hours) : fill(Strings.s2902002, hours, minutes);
}

/** Days and hours; below a day hours, minutes and seconds. */
export function secondToDHOrHMSStr(s: number): string {
  const { days, seconds } = split(s);
  return days > 0 ? secondToDHOrHMStr(s) : secondToDHOrHMStr(s) + secondStr(seconds);
}

/** The two largest units. */
export const secondToTwoStr = (s: number): string =>
  secondToHour(s) > 0 ? secondToDHOrHMStr(s) : secondToMS(s);

/** Days alone; below a day as a clock. */
export const secondToDOrHMSStr = (s: number): string =>
  secondToDay(s) > 0 ? secondToDayStr(s) : secondToHMS(s);

/** Days and hours; below a day as a clock. */
export const secodeToDHOrHMSStr = (s: number): string =>
  secondToDay(s) > 0 ? secondToDH(s) : secondToHMS(s);

const STYLES: Readonly<Record<style, (s: number) => string>> = {
  [style.HHMMSS]: (s) => secondToHMS(s),
  [style.HHMM]: secondToHM,
  [style.DDHH]: secondToDH,
  [style.DDHH_HHMMSS]: secodeToDHOrHMSStr,
  [style.DDHH_HHMMSS_STR]: secondToDHOrHMSStr,
  [style.MMSS]: (s) => secondToHMS(s, false),
};

export const onTimeStyle = (s: number, how = style.HHMMSS): string => STYLES[how]?.(s) ?? '';

/** How long a player has been away. */
export function showOffLineString(s: number): string {
  if (s < MINUTE_S) return TextLanguage.getText(Strings.s3100141);
  if (s < HOUR_S) return fill(Strings.s3100033, secondToMinute(s));
  if (s < DAY_S) return fill(Strings.s3100034, secondToHour(s));
  return fill(Strings.s3100035, secondToDay(Math.min(s, WEEK_S)));
}

/** How long until something opens. */
export const showOpenLineString = (s: number): string =>
  s < DAY_S ? secodeToDHOrHMSStr(s) : fill(Strings.s2440058, secondToDay(s));

function dateOf(t: number) {
  const date = new Date(t * 1000);
  return {
    year: date.getFullYear(),
    month: date.getMonth() + 1,
    day: date.getDate(),
    time: clockForm(date.getHours(), date.getMinutes()),
  };
}

export function secondToYMD(t: number): string {
  const { year, month, day } = dateOf(t);
  return fill(Strings.s1000031, year, month, day);
}

/** 2024/3/5 */
export function timeToDateFormat(t: number): string {
  const { year, month, day } = dateOf(t);
  return `${year}/${month}/${day}`;
}

/** 3-5 */
export function timeToDateFormat1(t: number): string {
  const { month, day } = dateOf(t);
  return `${month}-${day}`;
}

/** 07:08 */
export const timeToDateHHMM = (t: number): string => dateOf(t).time;

/** 2024.03.05  07:08 */
export function timeToDateNHHMM(t: number): string {
  const { year, month, day, time } = dateOf(t);
  return `${year}.${twoDigits(month)}.${twoDigits(day)}  ${time}`;
}
