/** Rows are taken to be this high until the first ones have been drawn. */
const unknownHeight = 220;

/**
 * Where the rows of a long list lie. When others come and go around those in sight, it knows how far
 * the list has to be scrolled for these to stay where they are.
 */
export class RowPlaces {
  keys: readonly string[] = [];
  /** the height of what stands above the rows */
  start = 0;
  /** how far the list is scrolled */
  offset = 0;
  /** Rows that came in above and were not seen yet. */
  readonly unseen = new Set<string>();

  private heights = new Map<string, number>();
  private usualHeight = unknownHeight;
  private tops?: number[];
  private held?: { key: string; above: number };

  /** `screen` is the height in which the list is seen. */
  constructor(public screen: number) {}

  /** Where a row begins; where the last one ends for the position behind it. */
  topOf(position: number): number {
    if (!this.tops) {
      let top = 0;
      this.tops = [top];
      for (const key of this.keys) {
        top += this.heights.get(key) ?? this.usualHeight;
        this.tops.push(top);
      }
    }
    return this.start + this.tops[Math.min(position, this.keys.length)];
  }

  /** The rows that lie between two heights. */
  between(top: number, bottom: number) {
    const end = this.keys.length - 1;
    let first = 0;
    while (first < end && this.topOf(first + 1) <= top) first += 1;
    let last = first;
    while (last < end && this.topOf(last + 1) < bottom) last += 1;
    return { first, last };
  }
  inSight() {
    return this.between(this.offset, this.offset + this.screen);
  }

  measured(heights: [key: string, height: number][]) {
    if (!this.heights.size && heights.length) {
      const sum = heights.reduce((total, [, height]) => total + height, 0);
      this.usualHeight = sum / heights.length || unknownHeight;
      this.tops = undefined;
    }
    for (const [key, height] of heights) {
      if (this.heights.get(key) === height) continue;
      this.heights.set(key, height);
      this.tops = undefined;
    }
  }

  scrolled(offset: number) {
    // What `place` has asked for comes back like this too.
    if (Math.abs(offset - this.offset) >= 1) this.held = undefined;
    this.offset = offset;
    const { first } = this.between(offset, offset);
    for (const key of this.unseen) if (this.keys.indexOf(key) >= first) this.unseen.delete(key);
  }

  /**
   * The list has changed. With `holds` what is read stays where it is, as soon as the list is
   * scrolled to `place`; returns by how many positions that has moved.
   */
  change(keys: readonly string[], holds: boolean): number {
    const before = this.keys;
    const positions = new Map(keys.map((key, position) => [key, position]));
    const { first, last } = this.inSight();
    const old = before.findIndex((key, i) => i >= first && i <= last && positions.has(key));
    const isHeld = holds && old >= 0;
    this.held = isHeld ? { key: before[old], above: this.offset - this.topOf(old) } : undefined;
    this.keys = keys;
    this.tops = undefined;

    for (const key of this.unseen) if (!isHeld || !positions.has(key)) this.unseen.delete(key);
    if (!isHeld) return 0;
    const now = positions.get(before[old]) as number;
    const known = new Set(before);
    for (const key of keys.slice(0, now)) if (!known.has(key)) this.unseen.add(key);
    return now - old;
  }

  /** How far the list has to be scrolled for what is read to stay where it was. */
  get place(): number {
    if (!this.held) return this.offset;
    return Math.max(0, this.topOf(this.keys.indexOf(this.held.key)) + this.held.above);
  }
}
