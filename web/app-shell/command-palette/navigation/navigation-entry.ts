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
