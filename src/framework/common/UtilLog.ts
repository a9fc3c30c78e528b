import { LOG } from '../../base/LOG';

export class UtilLog {
  static Log(text: string): void {
    LOG.I('util', text);
  }

  static LogError(text: string): void {
    LOG.E(`【error】${text}`);
  }

  /** Does nothing, so that calls can stay in the code. */
  static LogDebug(_text?: string): void {}

  /** Does nothing, so that calls can stay in the code. */
  static LogStack(): void {}
}
