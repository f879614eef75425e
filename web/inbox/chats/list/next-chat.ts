type Ids = readonly string[];

/** The chat to open after one that the agent is done with: the one that stood below it, else the nearest above. */
export function chooseNextChat(chatId: string, ids: Ids, orderBefore: Ids | undefined): string | undefined {
  const others = new Set(ids.filter((id) => id !== chatId));
  const isOther = (id: string) => others.has(id);
  const order = orderBefore?.includes(chatId) ? orderBefore : ids;
  const at = order.indexOf(chatId);
  return order.slice(at + 1).find(isOther) ?? order.slice(0, at).findLast(isOther) ?? ids.find(isOther);
}
