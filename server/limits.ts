/** The longest text that a player writes: a message or an announcement. */
const LONGEST_TEXT = 500;
/** More than anybody has of one thing. */
const LONGEST_LIST = 2000;
/** Records of a board: as long as a frame can be. */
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
