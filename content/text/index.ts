import type { Texts } from '../content';
import abyss from './abyss';
import activity from './activity';
import arena from './arena';
import arenaMerge from './arenaMerge';
import missions from './missions';
import arenaPeak from './arenaPeak';
import battle from './battle';
import board from './board';
import book from './book';
import campaign from './campaign';
import carnival from './carnival';
import charge from './charge';
import chat from './chat';
import chickenGift from './chickenGift';
import college from './college';
import common from './common';
import contests from './contests';
import contract from './contract';
import draws from './draws';
import equipment from './equipment';
import errors from './errors';
import growth from './growth';
import help from './help';
import fund from './fund';
import gift from './gift';
import godWar from './godWar';
import guide from './guide';
import hero from './hero';
import item from './item';
import lineup from './lineup';
import mail from './mail';
import look from './look';
import pet from './pet';
import rebirth from './rebirth';
import orient from './orient';
import pagoda from './pagoda';
import pills from './pills';
import recruit from './recruit';
import recruitUp from './recruitUp';
import replace from './replace';
import sevenDays from './sevenDays';
import shop from './shop';
import skill from './skill';
import stones from './stones';
import support from './support';
import system from './system';
import vip from './vip';
import weapon from './weapon';
import task from './task';
import camp from './camp';
import chickenRun from './chickenRun';
import cityWar from './cityWar';
import dailyCopies from './dailyCopies';
import eggLeague from './eggLeague';
import friends from './friends';
import guild from './guild';
import island from './island';
import maze from './maze';
import ranks from './ranks';
import ruins from './ruins';
import territoryWar from './territoryWar';
import witBattle from './witBattle';

/** Every feature's texts, by the file they stand in. */
export const textFiles: Record<string, Texts> = {
  abyss,
  activity,
  arenaPeak,
  arena,
  arenaMerge,
  missions,
  battle,
  board,
  book,
  campaign,
  carnival,
  charge,
  chat,
  chickenGift,
  college,
  common,
  contests,
  contract,
  draws,
  equipment,
  errors,
  growth,
  help,
  fund,
  gift,
  guide,
  hero,
  item,
  lineup,
  mail,
  look,
  pet,
  rebirth,
  orient,
  pagoda,
  pills,
  recruit,
  recruitUp,
  replace,
  sevenDays,
  shop,
  skill,
  stones,
  support,
  system,
  vip,
  weapon,
  task,
  camp,
  chickenRun,
  cityWar,
  dailyCopies,
  eggLeague,
  friends,
  guild,
  island,
  maze,
  ranks,
  ruins,
  territoryWar,
  witBattle,
  godWar,
};

export const texts: Texts = Object.assign({}, ...Object.values(textFiles));
