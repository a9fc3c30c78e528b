import type { Files } from './Files';

/** Battle reports: what was fought once reads the same for ever. */
export class Reports {
  private count: number;

  constructor(private readonly files: Files) {
    this.count = Number(files.read('reports/count.txt') ?? 0);
  }

  /** Keeps a report and gives its path under the report host. */
  publish(report: object): string {
    const id = ++this.count;
    this.files.write('reports/count.txt', String(id));
    this.files.write(`reports/${id}.json`, JSON.stringify(report));
    return `reports/${id}.json`;
  }

  /** The report's text, for a path that `publish` gave. */
  read(path: string): string | null {
    return /^reports\/\d+\.json$/.test(path) ? this.files.read(path) : null;
  }
}
