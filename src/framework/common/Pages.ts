import { Newest } from './Newest';

/** So near to its end a list asks for more. */
const NEAR_END = 3;

/**
 * Rows that come page by page while a list shows them. One page is on its way at a time, none is asked for behind a short
 * one, and what comes late draws nothing:
 *
 * ```ts
 * private readonly pages = new Pages(this, 20, (from, count) => MRank.getRankPlayerInfos(rankTid, from, count), () => {
 *   this.view.list.numItems = this.pages.rows.length;
 * });
 *
 * this.view.list.renderEvent = (node, i) => {
 *   draw(node, this.pages.rows[i]);
 *   this.pages.drawn(i);
 * };
 * void this.pages.reload();
 * ```
 */
export class Pages<Row> {
  rows: readonly Row[] = [];
  private enableAddData = true;
  private readonly requests: Newest;

  /** `show` hears of each page that has brought something, and of the first one in any case. */
  constructor(
    owner: ConstructorParameters<typeof Newest>[0],
    public size: number,
    private readonly ask: (from: number, count: number) => Promise<readonly Row[]>,
    private readonly show: () => void,
  ) {
    this.requests = new Newest(owner);
  }

  /** From the first row on, also while a page is on its way; those that were there stay until the new ones come. */
  reload(): Promise<void> {
    return this.load(0);
  }

  /** The next page, unless it is on its way or there is none. */
  async next(): Promise<void> {
    if (this.enableAddData) await this.load(this.rows.length);
  }

  /** A list draws that row. */
  drawn(index: number): void {
    if (index >= this.rows.length - NEAR_END) void this.next();
  }

  private async load(from: number): Promise<void> {
    this.enableAddData = false;
    const isNewest = this.requests.begin();
    const { size } = this;
    const page = await this.ask(from, size);
    if (!isNewest()) return;
    this.enableAddData = page.length === size;
    this.rows = from === 0 ? page : [...this.rows, ...page];
    if (from === 0 || page.length > 0) this.show();
  }
}
