/** One received message, as every receiver and requester gets it. */
export class Message<Body = any> {
  static readonly TIMEOUT = -999999;

  constructor(
    public mId: number,
    /** The body from the server; null when it sent none, when the code is not 0, or when it could not be decoded. */
    public sMsg: Body | null = null,
    /** Data that client code attaches when it sends a message to the client itself. */
    public cMsg: any = null,
    /** The server's result code; 0 means success. */
    public code = 0,
  ) {}

  /** The message that a requester gets when its request is given up. */
  static timeout(mId: number): Message {
    return new Message(mId, null, null, Message.TIMEOUT);
  }
}
