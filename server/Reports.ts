import { DAY_S } from '../src/base/durations';
import { currentReport } from './battle/currentReport';
import { today } from './gameDay';
import { type Player, playerPart } from './Player';
import type { Ledger } from './store/Ledger';
import { type World, worldPart } from './World';

declare module './World' {
  interface WorldData {
    /** Number of the latest report, and for each day the number of its first report that still exists. */
    reports: { last: number; days: [day: number, first: number][] };
  }
}

declare module './Player' {
  interface PlayerData {
    /** Paths of the reports that only this player watches, the oldest first. */
    reports: string[];
  }
}

worldPart('reports', () => ({ last: 0, days: [] }));
playerPart('reports', () => []);

/** Days that a battle report is kept. */
const LAST_FOR = 30;
/** At most this many old reports are removed with each new one. */
const LEAVE = 3;
/** Reports of one player that nobody has on record: more than he can have waiting to be shown. */
const MOST_UNRECORDED = 30;

const keyOf = (path: string): string => path.replace(/\.json$/, '');
const pathOf = (id: number): string => `reports/${id}.json`;

/** Battle reports. They stay unchanged as long as somebody may look at them. */
export class Reports {
  constructor(
    private readonly ledger: Ledger,
    private readonly world: World,
  ) {}

  /** Keeps a report for somebody's records and gives its path under the report host. */
  publish(report: object): string {
    const { reports } = this.world.data;
    const path = pathOf(++reports.last);
    if (reports.days.at(-1)?.[0] !== today()) reports.days.push([today(), reports.last]);
    this.removeOld();
    this.ledger.write(keyOf(path), JSON.stringify(report));
    this.ledger.save(this.world);
    return path;
  }

  /**
   * Like `publish`, for a fight that only this player watches now. Only his latest reports of this kind stay, because many
   * fights cost nothing. A feature that puts one on record must call `keep`.
   */
  publishFor(player: Player, report: object): string {
    const path = this.publish(report);
    const { reports } = player.data;
    reports.push(path);
    for (const old of reports.splice(0, reports.length - MOST_UNRECORDED))
      this.ledger.write(keyOf(old), null);
    return path;
  }

  /** Lets a report of `publishFor` stay as long as those of `publish`. */
  keep(player: Player, path: string): void {
    player.data.reports = player.data.reports.filter((other) => other !== path);
  }

  /** The report's text, for a path that `publish` gave. */
  read(path: string): string | null {
    const text = this.stored(path);
    return text && currentReport(text);
  }

  /** The path as a record shows it: empty when the report no longer exists. Clients then say that it has expired. */
  pathOnRecord(path: string): string {
    return this.stored(path) === null ? '' : path;
  }

  /** Records of fights as clients may show them. */
  onRecord<T extends { baturl: string }>(records: readonly T[]): T[] {
    return records.map((record) => ({ ...record, baturl: this.pathOnRecord(record.baturl) }));
  }

  private stored(path: string): string | null {
    return /^reports\/\d+\.json$/.test(path) ? this.ledger.read(keyOf(path)) : null;
  }

  private removeOld(): void {
    const { days } = this.world.data.reports;
    for (let i = 0; i < LEAVE; i++) {
      const [oldest, next] = days;
      if (!oldest || !next || next[0] > today() - LAST_FOR * DAY_S) return;
      this.ledger.write(keyOf(pathOf(oldest[1]++)), null);
      if (oldest[1] === next[1]) days.shift();
    }
  }
}
