/** The answers that a load waits for, so that the wait ends with the last of them. */
export class LoadMarks<Name extends string> {
  private open: Set<Name>;

  constructor(
    private names: readonly Name[],
    private onComplete: () => void,
  ) {
    this.open = new Set(names);
  }

  get areSet() {
    return !this.open.size;
  }
  clear() {
    this.open = new Set(this.names);
  }
  set(name: Name) {
    this.open.delete(name);
    if (this.areSet) this.onComplete();
  }
}
