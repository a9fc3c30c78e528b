import type { Content } from '../content';
import { withWays } from '../ways';
import abyss from './abyss';
import activity from './activity';
import missions from './missions';
import battle from './battle';
import board from './board';
import buff from './buff';
import book from './book';
import campaign from './campaign';
import charge from './charge';
import chickenGift from './chickenGift';
import college from './college';
import config from './config';
import contract from './contract';
import egg from './egg';
import enemies from './enemies';
import equipment from './equipment';
import fund from './fund';
import gift from './gift';
import guide from './guide';
import hero from './hero';
import item from './item';
import lineup from './lineup';
import level from './level';
import look from './look';
import pet from './pet';
import offers from './offers';
import orient from './orient';
import pills from './pills';
import recruit from './recruit';
import recruitUp from './recruitUp';
import replace from './replace';
import sevenDays from './sevenDays';
import shop from './shop';
import skill from './skill';
import star from './star';
import stones from './stones';
import system from './system';
import vip from './vip';
import weapon from './weapon';
import task from './task';
import arena from './arena';
import arenaMerge from './arenaMerge';
import arenaPeak from './arenaPeak';
import braveTower from './braveTower';
import camp from './camp';
import carnival from './carnival';
import chickenRun from './chickenRun';
import cityWar from './cityWar';
import dailyCopies from './dailyCopies';
import draws from './draws';
import eggLeague from './eggLeague';
import eventOffers from './eventOffers';
import friends from './friends';
import godWar from './godWar';
import guild from './guild';
import island from './island';
import maze from './maze';
import pagoda from './pagoda';
import ranks from './ranks';
import ruins from './ruins';
import territoryWar from './territoryWar';
import witBattle from './witBattle';

export { skillEffects } from './skilleffect';

/** Every feature's tables, by the file they stand in. */
export const tableFiles: Record<string, Content> = withWays({
  abyss,
  activity,
  missions,
  battle,
  board,
  buff,
  book,
  campaign,
  charge,
  chickenGift,
  college,
  config,
  contract,
  egg,
  enemies,
  equipment,
  fund,
  gift,
  guide,
  hero,
  item,
  level,
  lineup,
  look,
  pet,
  offers,
  orient,
  pills,
  recruit,
  recruitUp,
  replace,
  sevenDays,
  shop,
  skill,
  star,
  stones,
  system,
  vip,
  weapon,
  task,
  arena,
  arenaMerge,
  arenaPeak,
  braveTower,
  camp,
  carnival,
  chickenRun,
  cityWar,
  dailyCopies,
  draws,
  eggLeague,
  eventOffers,
  friends,
  godWar,
  guild,
  island,
  maze,
  pagoda,
  ranks,
  ruins,
  territoryWar,
  witBattle,
});
