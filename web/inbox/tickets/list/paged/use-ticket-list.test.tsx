/*
 * Tests the paged list through a small component that turns its state into text and its actions
 * into buttons. The router is real, so page correction and filters are checked by the URL they
 * leave behind.
 */
import { expect, test } from "vitest";
import { renderScreen } from "@/testing/render-screen";
import { useTicketFilters } from "../../filters/use-ticket-filters";
import { useLastTicketSelection } from "../use-last-ticket-selection";
import { useTicketList } from "./use-ticket-list";

function Probe() {
  const { paginationMetadata: pages, ticketListItems, showListLoadingState, onPageChange } = useTicketList();
  const { initialSelectedTicketIds, setLastSelectedTicketIds } = useLastTicketSelection();
  const { filters, setFilter } = useTicketFilters();
  const actions = {
    "First page": () => onPageChange(1),
    Select: () => setLastSelectedTicketIds(["a"]),
    "Toggle filter": () => setFilter("hasAssignee", filters.hasAssignee ? undefined : true),
  };
  // A previous page that stands in for the next one counts as loading, so this text waits for the
  // data of the page itself. Requiring items also rules out a match of undefined with undefined
  // when there is no metadata.
  const isLastPage = !showListLoadingState && ticketListItems.length > 0 && pages?.currentPage === pages?.totalPages;
  return (
    <>
      {isLastPage && <p>Last page</p>}
      <p>Selected {initialSelectedTicketIds.length}</p>
      {Object.entries(actions).map(([name, action]) => (
        <button key={name} type="button" onClick={action}>
          {name}
        </button>
      ))}
    </>
  );
}

const open = (query: string) =>
  renderScreen(<Probe />, { path: "/inbox/tickets/:view", at: `/inbox/tickets/all${query}` });

test("a page beyond the end is replaced by the last one, and the first page has no parameter", async () => {
  const screen = await open("?page=900");
  await expect.element(screen.getByText("Last page")).toBeVisible();
  // The correction must replace the history entry. With a push, going back would return to page
  // 900 and be corrected again.
  expect(screen.router.state.historyAction).toBe("REPLACE");
  await screen.getByText("First page").click();
  await expect.poll(screen.getUrl).toBe("/inbox/tickets/all");
});

test("other filters forget the selection for good", async () => {
  const screen = await open("");
  await screen.getByText("Select", { exact: true }).click();
  await expect.element(screen.getByText("Selected 1")).toBeVisible();
  await screen.getByText("Toggle filter").click();
  await expect.element(screen.getByText("Selected 0")).toBeVisible();
  // Removing the filter brings back the filters under which the selection was made. It must stay
  // at 0 all the same, and waiting for the bare URL makes sure the change has taken place.
  await screen.getByText("Toggle filter").click();
  await expect.poll(screen.getUrl).toBe("/inbox/tickets/all");
  await expect.element(screen.getByText("Selected 0")).toBeVisible();
});
