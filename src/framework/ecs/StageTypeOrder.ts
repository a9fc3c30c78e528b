/** The stages, each with its layers and their order; a higher one is drawn above. */
export const StageTypeOrder: Readonly<Record<string, Readonly<Record<string, number>>>> = {
  ST_Canvas: {
    /** Ordinary screens. */
    ST_Default: 0,
    ST_Middle: 1,
    /** The tutorial. */
    ST_Guide: 2,
    ST_Tips: 3,
    ST_Loading: 4,
    /** Lost connections. */
    ST_Top: 5,
    /** Effects of taps, and the wait indicator. */
    ST_CLICK: 6,
    /** Frames of wide displays, and scrolling notices. */
    ST_BORDER: 7,
  },
  ST_World: { ST_Default: 0 },
};
