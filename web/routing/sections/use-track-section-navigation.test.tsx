/*
 * Renders the tracking hooks at a given address and reads from the store what they remembered for
 * the section. The store is shared by the tests, hence the reset before each.
 */
import { MemoryRouter } from "react-router";
import { beforeEach, expect, it } from "vitest";
import { render, renderHook } from "vitest-browser-react";
import { useSectionNavigationStore } from "@/stores/section-navigation";
import { useForgetPage, useTrackSectionNavigation } from "./use-track-section-navigation";

type Tracking = Parameters<typeof useTrackSectionNavigation>;

beforeEach(() => useSectionNavigationStore.getState().reset());

// The cases cover what is cut from an address: the search unless it is asked for, parameters meant
// for one visit, and the fragment outside the team section. A section's first page, a skipped page
// and another section's page leave nothing behind.
it.each<[address: string, tracking: Tracking, remembered: string | undefined]>([
  ["/inbox/chats/my?a=1#top", ["inbox", { includeSearch: true }], "/inbox/chats/my?a=1"],
  ["/inbox/chats/my?a=1", ["inbox"], "/inbox/chats/my"],
  ["/inbox/chats/my?external_account_id=1&a=1", ["inbox", { includeSearch: true }], "/inbox/chats/my?a=1"],
  ["/inbox/", ["inbox"], undefined],
  ["/inbox/chats/my", ["inbox", { skip: true }], undefined],
  ["/inbox/chats/my", ["reports"], undefined],
  ["/ai-agents/42/skills?a=1#top", ["team", { includeSearch: true }], "/ai-agents/42/skills?a=1#top"],
  ["/team/ai-agents/?a=1", ["team", { includeSearch: true }], undefined],
  ["/teams/1", ["team"], undefined],
])("from %s it remembers for %j %s", async (url, tracking, remembered) => {
  await renderHook(() => useTrackSectionNavigation(...tracking), {
    wrapper: ({ children }) => <MemoryRouter initialEntries={[url]}>{children}</MemoryRouter>,
  });
  expect(useSectionNavigationStore.getState().lastPathnameBySection[tracking[0]]).toBe(remembered);
});

function Unavailable() {
  useForgetPage();
  return null;
}

/**
 * The parent remembers the page in a layout effect and the child forgets it in a later effect. In
 * the opposite order the page would stay remembered.
 */
function ReportsSection() {
  useTrackSectionNavigation("reports", { includeSearch: true });
  return <Unavailable />;
}

it("forgets a page that shows only why there is nothing, and no other", async () => {
  // Another section's entry, which has to survive.
  useSectionNavigationStore.setState({ lastPathnameBySection: { settings: "/settings/tags" } });
  await render(
    <MemoryRouter initialEntries={["/reports/sales?range=week"]}>
      <ReportsSection />
    </MemoryRouter>,
  );
  expect(useSectionNavigationStore.getState().lastPathnameBySection).toEqual({ settings: "/settings/tags" });
});
