import { escapeRegExp } from "es-toolkit";
import type { IconComponent } from "@/icons/icon-component";

/** A screen or command that the palette offers. */
export interface NavigationEntry {
  id: string;
  name: string;
  /** Where the screen stands, such as "Settings › Email". */
  description?: string;
  icon: IconComponent;
  keywords: string[];
  to?: string;
  onClick?: () => void;
  /** Views of one kind are counted by it: "Show all chat views". */
  viewKind?: "chat" | "AI Agent" | "ticket";
}

export const joinBreadcrumb = (parts: (string | undefined)[]): string => parts.filter(Boolean).join(" › ");

/** What every source of entries is given. */
export interface SourceOptions {
  /** The query is a word such as "go to", which lists the sections instead of searching. */
  isGoToCommandActive: boolean;
}

const GO_TO_WORDS = ["go", "goto", "go to", "open"];

export const isGoToWord = (query: string): boolean => GO_TO_WORDS.includes(query.toLocaleLowerCase());

/** How literally a keyword has the query. */
export const MatchKind = { Whole: 0, WordStart: 1, Part: 2, Similar: 3 } as const;
export type MatchKind = (typeof MatchKind)[keyof typeof MatchKind];

export function getMatchKind({ keywords }: NavigationEntry, query: string): MatchKind {
  const wanted = query.toLocaleLowerCase();
  const texts = keywords.map((keyword) => keyword.toLocaleLowerCase());
  if (texts.includes(wanted)) return MatchKind.Whole;
  const atWordStart = new RegExp(`(?<![\\p{L}\\p{N}])${escapeRegExp(wanted)}`, "u");
  if (texts.some((text) => atWordStart.test(text))) return MatchKind.WordStart;
  return texts.some((text) => text.includes(wanted)) ? MatchKind.Part : MatchKind.Similar;
}
