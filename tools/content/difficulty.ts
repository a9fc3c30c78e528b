import { passIds } from '../../content/tables/campaign';
import { playPass, useContent, usualTeam } from './playtest';

const GAMES = 10;

useContent();
const average = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
const rows = passIds.map((pass, step) => {
  const team = usualTeam(step);
  const games = Array.from({ length: GAMES }, (_, at) => playPass(pass, team, at * 977 + step));
  return {
    pass,
    level: team[0].lv,
    'won %': Math.round(average(games.map(({ isWon }) => (isWon ? 100 : 0)))),
    'left %': Math.round(average(games.map(({ left }) => left * 100))),
    units: Math.round(average(games.map(({ units }) => units))),
    seconds: Math.round(average(games.map(({ seconds }) => seconds))),
  };
});
console.table(rows);
