/**
 * Something that must happen once (a bid, a payment, the end of a trip) and whose answer can get
 * lost. Until it is known what has become of it nothing is sent again: the back end is asked.
 */
export class Deed<What = void> {
  /** done or not; `undefined` while nobody knows, which is no "no" */
  outcome?: boolean;

  /** `look` asks the back end how it stands, and fails or says nothing where that can't be told. */
  constructor(
    readonly what: What,
    private readonly look: (what: What) => Promise<boolean | undefined>,
  ) {}

  async findOut(): Promise<boolean | undefined> {
    this.outcome ??= await this.look(this.what).catch(() => undefined);
    return this.outcome;
  }
}
