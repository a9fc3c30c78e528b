import type { EditBox } from './EditBox';

/** The platform's text input: in the browser, a real text field over the edit box. */
export interface TextField {
  /** Shows the box's text for editing. Reports changes with `box.type` and the end with `box.blur`. */
  open(box: EditBox): void;
  close(): void;
}

export const typing = {
  /** Set by the page. Without one, only code can type. */
  field: null as TextField | null,
  /** The box that is being edited, or null. */
  box: null as EditBox | null,
};
