import { LOG } from '../../base/LOG';

export class UtilLog {
  static Log(text: string): void {
    LOG.I('util', text);
  }

  static LogError(text: string): void {
    LOG.E(`【error】${text}`);
  }

  /** Silent: calls may stay in the code. */
  static LogDebug(_text?: string): void {}

  /** Silent: calls may stay in the code. */
  static LogStack(): void {}
}
