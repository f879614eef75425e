import { logError } from "../observability/log-error";
import { parseJsonSafe } from "../storage/json";

export const InboxSidebarContent = {
  cart: "cart",
  order: "order",
  orders_list: "orders_list",
  ticket: "ticket",
} as const;
export type InboxSidebarContent = (typeof InboxSidebarContent)[keyof typeof InboxSidebarContent];

/** The drawer that is open beside a conversation; what else it holds depends on its kind. */
export interface InboxSidebar {
  sidebar_content: InboxSidebarContent;
  [detail: string]: unknown;
}

const escapeCharacter = (character: string) => `\\u${character.charCodeAt(0).toString(16).padStart(4, "0")}`;

/** The drawer as the `sidebar` parameter of a URL. */
export function encodeSidebarToBase64(sidebar: InboxSidebar): string {
  // Base64 needs single-byte input, so escape every other character in the JSON.
  return btoa(JSON.stringify(sidebar).replace(/[^\0-\xff]/g, escapeCharacter));
}

export function decodeSidebarFromBase64(text: string): InboxSidebar | null {
  try {
    return parseJsonSafe(atob(text));
  } catch (error) {
    logError("Failed to decode sidebar from base64:", error);
    return null;
  }
}
