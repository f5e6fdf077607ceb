import { randomUUID } from 'node:crypto';

export interface Entry {
  id: string;
  /** Epoch ms. No two of a timeline have the same: it is their order, for clients too. */
  at: number;
  /** Deleted or taken down. It keeps its place: others may be on their way to it. */
  isGone: boolean;
}

interface Page<Item> {
  /** Oldest first. */
  items: Item[];
  hasMore: boolean;
  /** Leads to the page before. */
  nextBefore: string;
}

/** What was written, in order, for readers who begin at the end. */
export class Timeline<Item extends Entry> {
  /** Oldest first. */
  private items: Item[] = [];
  private readonly byId = new Map<string, Item>();

  /** What the next entry is told from others by. */
  stamp(now: number): Entry {
    return { id: randomUUID(), at: Math.max(now, (this.items.at(-1)?.at ?? 0) + 1), isGone: false };
  }

  add(item: Item): Item {
    this.items.push(item);
    this.byId.set(item.id, item);
    return item;
  }

  find(id: string): Item | undefined {
    return this.byId.get(id);
  }

  all(): readonly Item[] {
    return this.items;
  }

  hasNewsSince(time: number): boolean {
    return (this.items.at(-1)?.at ?? 0) > time;
  }

  /** The last ones that the reader sees, or the last before a cursor that an earlier page gave. */
  page(isSeen: (item: Item) => boolean, size: number, before?: string): Page<Item> {
    const end = before === undefined ? Infinity : Number(before);
    const found: Item[] = [];
    let index = this.items.findLastIndex(({ at }) => at < end);
    for (; index >= 0 && found.length <= size; index -= 1)
      if (isSeen(this.items[index])) found.push(this.items[index]);
    const items = found.slice(0, size).reverse();
    return { items, hasMore: found.length > size, nextBefore: String(items[0]?.at ?? '') };
  }

  clear(): void {
    this.items = [];
    this.byId.clear();
  }
}
