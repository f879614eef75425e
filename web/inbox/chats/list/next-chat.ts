type Ids = readonly string[];

/** Remembers, for each chat that leaves a list, the list as it was with the chat still on it. */
export function createListMemory() {
  const orders = new Map<string, Ids>();
  let last: Ids = [];
  return {
    update(ids: Ids): void {
      if (ids === last) return;
      const listed = new Set(ids);
      for (const id of last) if (!listed.has(id)) orders.set(id, last);
      last = ids;
    },
    /** Returns and forgets the remembered order. */
    takeOrder(chatId: string): Ids | undefined {
      const order = orders.get(chatId);
      orders.delete(chatId);
      return order;
    },
  };
}

/** The chat to open after one is closed: the one below it, else the nearest above. */
export function chooseNextChat(chatId: string, ids: Ids, orderBefore: Ids | undefined): string | undefined {
  const at = ids.indexOf(chatId);
  if (at >= 0) return ids[at + 1] ?? ids[at - 1];
  if (!orderBefore) return ids[0];
  const listed = new Set(ids);
  const wasAt = orderBefore.indexOf(chatId);
  const isListed = (id: string) => listed.has(id);
  return orderBefore.slice(wasAt + 1).find(isListed) ?? orderBefore.slice(0, wasAt).findLast(isListed) ?? ids[0];
}
