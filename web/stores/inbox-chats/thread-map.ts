/** Records by chat id, then by thread id. */
export type ThreadMap<Value> = Record<string, Record<string, Value>>;

export function readThread<Value>(map: ThreadMap<Value>, chatId: string, threadId: string): Value | undefined {
  return map[chatId]?.[threadId];
}

/** The map with another value for one thread, or without the thread when there is none. */
export function writeThread<Value>(
  map: ThreadMap<Value>,
  chatId: string,
  threadId: string,
  value: Value | undefined,
): ThreadMap<Value> {
  const { [threadId]: previous, ...others } = map[chatId] ?? {};
  if (previous === value) return map;
  const threads = value === undefined ? others : { ...others, [threadId]: value };
  if (Object.keys(threads).length > 0) return { ...map, [chatId]: threads };
  const { [chatId]: _, ...otherChats } = map;
  return otherChats;
}
