type Ids = readonly string[];

/** The chat to open after one is closed: the one below it, else the nearest above. */
export function chooseNextChat(chatId: string, ids: Ids, orderBefore: Ids | undefined): string | undefined {
  const at = ids.indexOf(chatId);
  if (at >= 0) return ids[at + 1] ?? ids[at - 1];
  if (!orderBefore?.includes(chatId)) return ids[0];
  const listed = new Set(ids);
  const wasAt = orderBefore.indexOf(chatId);
  const isListed = (id: string) => listed.has(id);
  return orderBefore.slice(wasAt + 1).find(isListed) ?? orderBefore.slice(0, wasAt).findLast(isListed) ?? ids[0];
}
