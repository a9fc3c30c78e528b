/** Texts by key. All is done when a call returns. */
export interface TextStore {
  /** Null when there is none. */
  get(key: string): string | null;
  set(key: string, text: string): void;
  remove(key: string): void;
  keys(): string[];
}
