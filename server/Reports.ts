import type { Files } from './Files';

/** Battle reports: what was fought once reads the same for ever. */
export class Reports {
  private lastId: number;

  constructor(private readonly files: Files) {
    const ids = files.list('reports').map((name) => parseInt(name, 10));
    this.lastId = ids.reduce((last, id) => Math.max(last, id || 0), 0);
  }

  /** Keeps a report and gives its path under the report host. */
  publish(report: object): string {
    const path = `reports/${++this.lastId}.json`;
    this.files.write(path, JSON.stringify(report));
    return path;
  }

  /** The report's text, for a path that `publish` gave. */
  read(path: string): string | null {
    return /^reports\/\d+\.json$/.test(path) ? this.files.read(path) : null;
  }
}
