/*
 * Calls the redirect loader directly, with a stubbed window address, a remembered page and a
 * request, and checks where it leads. The loader's module keeps the page being opened between
 * calls, so the order of calls and `endOpening` matters.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { useSectionNavigationStore } from "@/stores/section-navigation";
import { createSectionRedirectLoader } from "./create-section-redirect-loader";
import { endOpening } from "./last-page";

const load = createSectionRedirectLoader("reports");
const PAGE = "/reports/chats?range=week";

interface Visit {
  to?: string;
  from?: string;
  remembered?: string;
}

// That page would otherwise leak from one test into the next.
beforeEach(endOpening);

/**
 * By default the window already shows the requested address, as on a page load.
 */
function open({ to = "/app/reports", from = to, remembered = PAGE }: Visit) {
  vi.stubGlobal("location", new URL(from, "http://localhost"));
  useSectionNavigationStore.setState({ lastPathnameBySection: { reports: remembered } });
  return load({ request: new Request(new URL(to, "http://localhost")) })?.headers.get("Location") ?? null;
}

test.each<[string, Visit]>([
  ["on a page load", {}],
  ["with a slash at the end", { to: "/app/reports/" }],
  ["from another section", { from: "/app/inbox/chats/all" }],
])("a section leads back to its last page %s", (_, visit) => {
  expect(open(visit)).toBe(PAGE);
});

test("a page that didn't open before the next click is opened again, and one that leads back is forgotten", () => {
  expect(open({})).toBe(PAGE);
  endOpening();
  expect(open({})).toBe(PAGE);
  // Asked again with no `endOpening` in between, the page must have led back here, so it is
  // forgotten and the section opens its own first page.
  expect(open({})).toBeNull();
  expect(useSectionNavigationStore.getState().lastPathnameBySection).toEqual({});
});

test.each<[string, Visit]>([
  ["from one of its pages", { from: "/app/reports/tickets" }],
  ["when one of its pages is asked for", { to: "/app/reports/tickets" }],
  ["when it remembers a page of another section", { remembered: "/inbox" }],
])("a section opens its own first page %s", (_, visit) => {
  expect(open(visit)).toBeNull();
  expect(useSectionNavigationStore.getState().lastPathnameBySection).not.toEqual({});
});
