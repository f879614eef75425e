import type { CustomerVisit, VisitedPage } from "@/services/agent-chat/customer.types";
import type { CustomerPages } from "@/stores/customer-pages";

export interface TimedPage extends VisitedPage {
  /** When the next page was opened or the visit ended; absent for the page that the visitor is on. */
  left_at?: string;
}

const isBefore = (a: string | undefined, b: string | undefined) => Date.parse(a ?? "") < Date.parse(b ?? "");

/** The pages of a visit, newest first. The store's pages win over the visit's, since pushes keep them current. */
export function listVisitedPages(visit: CustomerVisit | undefined, stored: CustomerPages | undefined): TimedPage[] {
  const source = stored ? [stored.startingPage, ...stored.lastPages] : (visit?.last_pages ?? []);
  const pages = source.filter((page) => !isBefore(page.opened_at, visit?.started_at));
  const endedAt = isBefore(visit?.ended_at, pages.at(-1)?.opened_at) ? undefined : visit?.ended_at;
  return pages.map((page, at) => ({ ...page, left_at: pages[at + 1]?.opened_at ?? endedAt })).reverse();
}
