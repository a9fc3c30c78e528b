/** Whether so many draws still fit into what a day allows. */
export const fitsToday = (used: number, times: number, most: number): boolean => used + times <= most;
