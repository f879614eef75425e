/*
 * Reports displayed carts to analytics, under a path that has the visitor's id replaced. The ids
 * of reported chats are kept in local storage, which is checked before a report and updated after
 * it.
 */
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { parseJsonSafe, StorageKeys } from "@/foundation/storage/json";
import { track } from "@/services/analytics/analytics.instance";

/**
 * Beyond this number the oldest ids are dropped, and such a chat can be reported again.
 */
const REMEMBERED_CHATS = 100;

export const CartPlacement = {
  CART_SURFACE: "cart_surface",
  OVERFLOW_COUNTER: "overflow_counter",
  SHOW_DETAILS_BUTTON: "show_details_button",
} as const;

/** The current path without a visitor's id. */
export const getCartPath = (): string =>
  getCurrentPath().replace(/(\/customers\/real-time\/all\/)[\da-f-]+(?=\/|$)/i, "$1{id}");

/** Reports a chat's cart the first time that it is shown in this browser. */
export function reportCartDisplayed(chatId: string, source: string): void {
  const key = StorageKeys.META.CART_DISPLAYED;
  const stored = parseJsonSafe<unknown>(localStorage.getItem(key));
  // Anything stored that isn't an array counts as an empty list.
  const chatIds = Array.isArray(stored) ? stored : [];
  if (chatIds.includes(chatId)) return;
  track().activeCartDisplayed({ source, path: getCartPath() });
  // Writing throws when the storage is full or blocked. The report has already gone out, so only
  // the memory of it is lost.
  try {
    localStorage.setItem(key, JSON.stringify([...chatIds, chatId].slice(-REMEMBERED_CHATS)));
  } catch (error) {
    console.warn("Failed to remember the displayed cart", error);
  }
}
