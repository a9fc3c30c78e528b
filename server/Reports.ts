import { currentReport } from './battle/currentReport';
import { DAY, today } from './gameDay';
import type { Ledger } from './store/Ledger';
import { type World, worldPart } from './World';

declare module './World' {
  interface WorldData {
    /** Number of the latest report, and for each day the number of its first report that still exists. */
    reports: { last: number; days: [day: number, first: number][] };
  }
}

worldPart('reports', () => ({ last: 0, days: [] }));

/** Days that a battle report is kept. */
const LAST_FOR = 30;
/** At most this many old reports are removed with each new one. */
const LEAVE = 3;

const keyOf = (path: string): string => path.replace(/\.json$/, '');
const pathOf = (id: number): string => `reports/${id}.json`;

/** Battle reports. They stay unchanged as long as somebody may look at them. */
export class Reports {
  constructor(
    private readonly ledger: Ledger,
    private readonly world: World,
  ) {}

  /** Keeps a report and gives its path under the report host. */
  publish(report: object): string {
    const { reports } = this.world.data;
    const path = pathOf(++reports.last);
    if (reports.days.at(-1)?.[0] !== today()) reports.days.push([today(), reports.last]);
    this.removeOld();
    this.ledger.write(keyOf(path), JSON.stringify(report));
    this.ledger.save(this.world);
    return path;
  }

  /** The report's text, for a path that `publish` gave. */
  read(path: string): string | null {
    const text = /^reports\/\d+\.json$/.test(path) ? this.ledger.read(keyOf(path)) : null;
    return text && currentReport(text);
  }

  private removeOld(): void {
    const { days } = this.world.data.reports;
    for (let i = 0; i < LEAVE; i++) {
      const [oldest, next] = days;
      if (!oldest || !next || next[0] > today() - LAST_FOR * DAY) return;
      this.ledger.write(keyOf(pathOf(oldest[1]++)), null);
      if (oldest[1] === next[1]) days.shift();
    }
  }
}
