/** The path of the list that an open chat belongs to: the path without the chat and its thread. */
export function getListPath(pathname: string, chatId: string | undefined, threadId: string | undefined): string {
  const open = new Set([chatId, threadId].filter((id) => id !== undefined).map(encodeURIComponent));
  const segments = pathname.split("/");
  while (open.has(segments.at(-1) ?? "") || segments.at(-1) === "") segments.pop();
  return segments.join("/") || "/";
}
