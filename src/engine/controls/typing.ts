import type { EditBox } from './EditBox';

/** Where the player types: in the browser a real text field that lies over the edit box. */
export interface TextField {
  /** Shows the box's text for editing; reports with `box.type` and, at the end, `box.blur`. */
  open(box: EditBox): void;
  close(): void;
}

export const typing = {
  /** Set by the page. Without one, code types. */
  field: null as TextField | null,
  /** The box that is being edited. */
  box: null as EditBox | null,
};
