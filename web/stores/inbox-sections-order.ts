/** The groups of the inbox navigation. The values are kept on the server and must stay. */
export const InboxSection = {
  Chats: "chats",
  Tickets: "tickets",
  AiAgents: "ai-agents",
  Views: "views",
} as const;
export type InboxSection = (typeof InboxSection)[keyof typeof InboxSection];

const { Chats, Tickets, AiAgents, Views } = InboxSection;

export const DEFAULT_SECTIONS_ORDER: InboxSection[] = [Chats, Tickets, AiAgents, Views];
/** For a business that answers by e-mail alone. */
export const HELP_DESK_SECTIONS_ORDER: InboxSection[] = [Tickets, Chats, AiAgents, Views];
/** For a business that came for the bot. */
export const BOT_SECTIONS_ORDER: InboxSection[] = [AiAgents, Chats, Tickets, Views];

function isInboxSection(value: unknown): value is InboxSection {
  return DEFAULT_SECTIONS_ORDER.some((section) => section === value);
}

/** Parses a stored section order; null if it is invalid. Unknown sections are dropped and missing ones appended. */
export function parseSectionsOrder(value: unknown): InboxSection[] | null {
  if (!Array.isArray(value)) return null;
  const named = [...new Set(value.filter(isInboxSection))];
  if (named.length === 0) return null;
  return [...named, ...DEFAULT_SECTIONS_ORDER.filter((section) => !named.includes(section))];
}

export function isSameSectionsOrder(a: readonly InboxSection[], b: readonly InboxSection[]): boolean {
  return a.length === b.length && a.every((section, at) => section === b[at]);
}

export function isDefaultSectionsOrder(order: readonly InboxSection[]): boolean {
  return isSameSectionsOrder(order, DEFAULT_SECTIONS_ORDER);
}
