/** Base of what draws one row of a list. */
export class ItemRender<T = unknown> {
  data?: T;
  itemIndex = 0;

  dataChanged(): void {}
}
