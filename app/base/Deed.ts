/**
 * Something that must happen once (a bid, a payment, the end of a trip) and whose answer can get
 * lost. Until it is known what has become of it nothing is sent again: the back end is asked.
 */
export class Deed<What> {
  private open?: { what: What };

  /** `look` asks how it stands: done, not done, or `undefined` where that can't be told. */
  constructor(private readonly look: (what: What) => Promise<boolean | undefined>) {}

  /** What was asked for, while nobody knows what has become of it. */
  get pending() {
    return this.open?.what;
  }

  begin(what: What) {
    this.open = { what };
  }

  /** The answer has come, whatever it says. */
  end() {
    this.open = undefined;
  }

  /** `undefined`: still unknown, which is no "no". */
  async findOut(): Promise<boolean | undefined> {
    const { open } = this;
    if (!open) return false;
    const isDone = await this.look(open.what).catch(() => undefined);
    if (isDone !== undefined && this.open === open) this.end();
    return isDone;
  }
}
