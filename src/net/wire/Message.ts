/** One received message, as every receiver and requester gets it. */
export class Message<Body = any> {
  static readonly TIMEOUT = -999999;

  constructor(
    public mId: number,
    /** The server's body: none when it sent none, when the code is not 0, or when it could not be read. */
    public sMsg: Body | null = null,
    /** What client code attaches when it sends a message to the client itself. */
    public cMsg: any = null,
    /** 0 for success. */
    public code = 0,
  ) {}

  /** What a requester gets when its request is given up. */
  static timeout(mId: number): Message {
    return new Message(mId, null, null, Message.TIMEOUT);
  }
}
