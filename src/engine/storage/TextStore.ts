/** Texts by key. Changes are complete when a call returns. */
export interface TextStore {
  /** The text, or null when there is none. */
  get(key: string): string | null;
  set(key: string, text: string): void;
  remove(key: string): void;
  keys(): string[];
}
