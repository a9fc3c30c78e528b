/** The longest text that a player writes: a message or an announcement. */
const LONGEST_TEXT = 500;
/** Most entries of a list in a request: more than anybody has of one thing. */
const LONGEST_LIST = 2000;
/** Text fields that hold the record of a board: they may be as long as a frame allows. */
const RECORDS: readonly string[] = ['xiao', 'init', 'stepData'];

/** Whether a request holds no more than a client can have meant. */
export function isModest(request: object): boolean {
  return Object.entries(request).every(([name, value]: [string, unknown]) => {
    if (typeof value === 'string') return value.length <= LONGEST_TEXT || RECORDS.includes(name);
    if (typeof value !== 'object' || value === null || ArrayBuffer.isView(value)) return true;
    const size = Array.isArray(value) ? value.length : Object.keys(value).length;
    return size <= LONGEST_LIST && isModest(value);
  });
}
