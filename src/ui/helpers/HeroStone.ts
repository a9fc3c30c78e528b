const TURNS: Readonly<Record<number, number>> = { 1: 0, 2: 25, 3: 60, 4: 180, 5: 210, 6: 240 };

/** By how many degrees a stone's frame is turned. */
export const getQualityRotain = (quality: number): number => TURNS[quality] ?? 0;
