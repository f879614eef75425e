import type { Fanpage } from "@/services/facebook/facebook.types";
import type { ConnectedFanpage } from "@/services/messenger/messenger.types";

/** In the order of the table. */
const STATUSES = ["connected", "disconnected", "not-connected"] as const;

export interface MessengerPage {
  pageId: string;
  pageName: string;
  status: (typeof STATUSES)[number];
}

export const compareMessengerPages = (a: MessengerPage, b: MessengerPage): number =>
  STATUSES.indexOf(a.status) - STATUSES.indexOf(b.status) || a.pageName.localeCompare(b.pageName);

/** The connected pages, whoever connected them, and the others that the Facebook login may manage. */
export function toMessengerPages(connected: ConnectedFanpage[], managed: Fanpage[]): MessengerPage[] {
  const rows = new Map<string, MessengerPage>();
  for (const { id, name } of managed) rows.set(id, { pageId: id, pageName: name, status: "not-connected" });
  for (const { page_id, page_name, error } of connected) {
    rows.set(page_id, { pageId: page_id, pageName: page_name, status: error ? "disconnected" : "connected" });
  }
  return [...rows.values()].sort(compareMessengerPages);
}
