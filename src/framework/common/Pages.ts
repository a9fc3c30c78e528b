import { Newest } from './Newest';

/** A list loads the next page when it draws one of its last rows, this many from the end. */
const NEAR_END = 3;

/**
 * Rows that are loaded page by page while a list shows them. Only one page loads at a time, none follows the last one,
 * and outdated answers draw nothing:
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

  /** `show` is called after each page that has rows, and always after the first page. */
  constructor(
    owner: ConstructorParameters<typeof Newest>[0],
    public size: number,
    private readonly ask: (from: number, count: number) => Promise<readonly Row[]>,
    private readonly show: () => void,
    /** Whether a page that is not full is the last one; otherwise only an empty page ends the list. */
    private readonly endsEarly = true,
  ) {
    this.requests = new Newest(owner);
  }

  /** Removes all rows. Before `reload`, this keeps old rows from staying until the new ones arrive. */
  clear(): void {
    this.rows = [];
  }

  /** Loads again from the first row, even while a page is loading. The old rows stay until the new ones arrive. */
  reload(): Promise<void> {
    return this.load(0);
  }

  /** Loads the next page, unless a page is already loading or there are no more. */
  async next(): Promise<void> {
    if (this.enableAddData) await this.load(this.rows.length);
  }

  /** Call this when the list draws a row. Near the end it loads the next page. */
  drawn(index: number): void {
    if (index >= this.rows.length - NEAR_END) void this.next();
  }

  private async load(from: number): Promise<void> {
    this.enableAddData = false;
    const isNewest = this.requests.begin();
    const { size } = this;
    const page = await this.ask(from, size);
    if (!isNewest()) return;
    this.enableAddData = page.length >= (this.endsEarly ? size : 1);
    this.rows = from === 0 ? page : [...this.rows, ...page];
    if (from === 0 || page.length > 0) this.show();
  }
}
