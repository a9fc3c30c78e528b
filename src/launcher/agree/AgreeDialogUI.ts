import { component, type RichText } from '../../engine';
import { AgreeWindow } from './AgreeWindow';

declare global {
  interface Components {
    AgreeDialogUI: AgreeDialogUI;
  }
}

/** The question before the very first login. */
@component('AgreeDialogUI')
export class AgreeDialogUI extends AgreeWindow {
  rtContent!: RichText;
}
