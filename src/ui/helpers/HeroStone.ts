const TURNS: Readonly<Record<number, number>> = { 1: 0, 2: 25, 3: 60, 4: 180, 5: 210, 6: 240 };

/** The rotation of a stone's frame, in degrees. */
export const getQualityRotain = (quality: number): number => TURNS[quality] ?? 0;
