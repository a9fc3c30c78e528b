import { component, type Label, type RichText } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { secondsNow } from '../../../models/serverClock';
import type { StateView } from '../../../ui/display/StateView';
import { hasReward, isUnread, type MailData } from './MailHelper';
import { daysLeft, sentAt, titleOf } from './mailTexts';

declare global {
  interface Components {
    MailItem: MailItem;
  }
}

enum Look {
  New,
  NewGift,
  Done,
  Gift,
}

const COLOUR = '#1C81AA';
const DONE = '#808080';

/** A letter in the list. */
@component('MailItem')
export class MailItem extends BaseComponent {
  state!: StateView;
  titleLb!: RichText;
  sendDateLb!: Label;
  sendTimeLb!: Label;
  timeOutLb!: Label;

  updateView(mail: MailData): void {
    const look = lookOf(mail);
    this.state.CurState = look;
    this.titleLb.text = `<color=${look === Look.Done ? DONE : COLOUR}><b>${titleOf(mail)}</b></color>`;
    [this.sendDateLb.text, this.sendTimeLb.text] = sentAt(mail);
    this.timeOutLb.text = daysLeft(mail, secondsNow());
  }
}

function lookOf(mail: MailData): Look {
  if (isUnread(mail)) return mail.attachment?.length ? Look.NewGift : Look.New;
  return hasReward(mail) ? Look.Gift : Look.Done;
}
