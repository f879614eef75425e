import type { NodeKey } from "lexical";

/** What was typed after a slash. */
export interface SlashQuery {
  nodeKey: NodeKey;
  /** The position of the slash in its text. */
  start: number;
  query: string;
}

/** A slash begins a query at the start of the text or after a space. The query may have several words. */
const SLASH_QUERY = /(?:^|\s)\/((?:\S[^/]*)?)$/;

export function readSlashQuery(nodeKey: NodeKey, textBeforeCaret: string): SlashQuery | null {
  const query = SLASH_QUERY.exec(textBeforeCaret)?.[1];
  return query === undefined ? null : { nodeKey, start: textBeforeCaret.length - query.length - 1, query };
}

/** Only a slash that has just been typed opens a query, so that one that was closed stays closed. */
export function trackSlashQuery(
  open: SlashQuery | null,
  found: SlashQuery | null,
  isTyped: boolean,
): SlashQuery | null {
  const isSame = found !== null && open?.nodeKey === found.nodeKey && open.start === found.start;
  return isSame || (isTyped && found?.query === "") ? found : null;
}
