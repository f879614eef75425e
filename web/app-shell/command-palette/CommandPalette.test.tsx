/*
 * Drives the palette in a browser the way a user does, through roles, keys and clicks, and checks
 * the address, the field and the selected row. Most tests begin with `open`, which renders the
 * palette over a screen and returns its field and a way to find rows; two render their own content
 * to control when rows or the palette itself arrive. Typing reaches the store after a delay and
 * results come later still, so most checks wait or poll. The sandbox slows down or fails requests,
 * and `openWorkspace` chooses who is signed in.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { renderInApp } from "@/testing/render-in-app";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { SearchSkeleton } from "../top-bar/SearchSkeleton";
import { CommandPalette } from "./CommandPalette";
import { useCommandPaletteStore } from "./command-palette-store";
import { CommandPaletteItem } from "./rows/CommandPaletteItem";
import { CommandPaletteList } from "./rows/CommandPaletteList";

/**
 * Waits for the focus before it returns, as the tests send keys to whatever has it.
 */
async function open(at = "/reports") {
  const screen = await renderScreen(<CommandPalette />, { at });
  await screen.getByRole("button", { name: "Search" }).click();
  const field = screen.getByRole("textbox", { name: "Search commands" });
  await expect.element(field).toHaveFocus();
  return { ...screen, field, option: (name: string | RegExp) => screen.getByRole("menuitem", { name }) };
}

/**
 * Matches part of the class name, since CSS modules may add to it. Gives undefined when no row is
 * selected.
 */
const selected = () => document.querySelector("[class*=row--selected]")?.getAttribute("aria-label");

test("finds conversations and contacts beside the screens, and remembers what was searched for", async () => {
  const { field, option, getByRole, getUrl } = await open();
  await field.fill("emma");
  await expect.element(getByRole("tab", { name: /^Contacts/ })).toBeVisible();
  await getByRole("tab", { name: /^Contacts/ }).click();
  await expect.element(option(/Emma Wilson/)).toHaveTextContent("Online now");
  await option(/Emma Wilson/).click();
  // The row leads to the list of contacts with the search carried along, and opening it closes the
  // palette.
  expect(getUrl()).toMatch(/^\/customers\/contacts\/all\/.*query=emma/);
  await expect.element(field).not.toBeInTheDocument();

  await getByRole("button", { name: "Search" }).click();
  // This is now the row of a recent search, which fills the field instead of leading to a screen.
  await option("emma").click();
  await expect.element(field).toHaveValue("emma");
});

test("works from the keyboard alone", async () => {
  const { field, getUrl } = await open();
  // The first Tab leaves the field and the second comes back to it, so the focus goes round within
  // the dialog.
  await userEvent.tab();
  await expect.element(field).not.toHaveFocus();
  await userEvent.tab();
  await expect.element(field).toHaveFocus();
  await expect.poll(selected).toBe("Inbox");
  // Up from the first row wraps to the last, and down from there wraps back to the first.
  await userEvent.keyboard("{ArrowUp}");
  await expect.poll(selected).toBe("Settings");
  await userEvent.keyboard("{ArrowDown}");
  await expect.poll(selected).toBe("Inbox");

  await field.fill("canned");
  await expect.poll(selected).toMatch(/^Canned responses/);
  // Goes past the delay of the field. The added space makes the value differ from "canned" while
  // the trimmed phrase stays the same, and the arrow must still move on from the first row.
  useCommandPaletteStore.getState().setSearchValue("canned ");
  await userEvent.keyboard("{ArrowDown}");
  await expect.poll(selected).toMatch(/ - Settings › Canned responses$/);
  await field.fill("canned resp");
  await userEvent.keyboard("{Escape}");
  await expect.element(field).toHaveValue("");

  // The Escape before this has emptied the store, so the new text is still waiting in the field.
  // Only because the key hands it over first does Escape find something to clear; otherwise it
  // would close the palette and the next `fill` would have no field.
  await field.fill("typed just now");
  await userEvent.keyboard("{Escape}");
  await expect.element(field).toHaveValue("");
  await field.fill("trusted addresses");
  await expect.poll(selected).toMatch(/^Trusted addresses/);
  await userEvent.keyboard("{Enter}");
  expect(getUrl()).toBe("/settings/security/spam/trusted");
  await expect.element(field).not.toBeInTheDocument();
});

test("Enter waits for the rows that answer the text, and another key calls it off", async () => {
  const { field, option, getUrl } = await open();
  // The rows answer "log" when Enter is pressed on "logistics", so the key must not open "Log
  // out", which is still on show.
  await field.fill("log");
  await expect.element(option("Log out")).toBeVisible();
  await userEvent.keyboard("istics{Enter}");
  await expect.element(option("Log out")).not.toBeInTheDocument();
  expect(getUrl()).toBe("/reports");

  // The delay keeps the rows away long enough for Shift to arrive while Enter is pending.
  await sandbox.setFaults({ delay_ms: 300 });
  await field.fill("trusted addresses");
  // Any further key in the field clears the pending Enter, so the row below gets selected but
  // isn't opened.
  await userEvent.keyboard("{Enter}{Shift}");
  await expect.poll(selected).toMatch(/^Trusted addresses/);
  expect(getUrl()).toBe("/reports");
  // With no key after it, the pending Enter opens the first row that answers the text.
  await field.fill("webhooks");
  await userEvent.keyboard("{Enter}");
  await expect.element(field).not.toBeInTheDocument();
  expect(getUrl()).toBe("/settings/integrations/api-access/webhooks");
});

test("what has the text comes before a screen that only resembles it", async () => {
  const { field, option, getUrl } = await open();
  // "setings" is misspelt on purpose: a screen that resembles the text may come first when nothing
  // better is found.
  for (const [query, first] of [
    ["emma", /^Emma Wilson/],
    ["samuel", /^Samuel Reed/],
    ["invite", /^Invite teammates/],
    ["setings", /^Settings/],
  ] as const) {
    await field.fill(query);
    await expect.poll(selected).toMatch(first);
    // Moves the selection away, so the next query also shows that a new search starts again from
    // its first row.
    await userEvent.keyboard("{ArrowDown}");
  }
  await field.fill("emma");
  // "teammates" resembles "emma" without containing it. Once this weaker match is there, the
  // contact must still be the selected row.
  await expect.element(option("Invite teammates")).toBeVisible();
  await expect.poll(selected).toMatch(/^Emma Wilson/);
  await userEvent.keyboard("{Enter}");
  expect(getUrl()).toMatch(/query=emma/);
  await expect.element(field).not.toBeInTheDocument();
  // The next keys would wait for the reply to the ticket, which isn't here.
  await userEvent.click(document.body);
});

test("a row that arrives later doesn't take the Enter for the selected one", async () => {
  const onOpen = vi.fn();
  // Renders the list directly, so the test decides when rows come and go. The header is a child
  // that can't be selected, and the names serve as keys that let a row keep its identity.
  const rows = (search: string, ...names: string[]) => (
    <CommandPaletteList search={search}>
      <div key="header">Go to</div>
      {names.map((name) => (
        <CommandPaletteItem key={name} aria-label={name} onClick={() => onOpen(name)} />
      ))}
    </CommandPaletteList>
  );
  const { rerender } = await renderInApp(rows("fern", "Fern's chat", "Fern's ticket"));
  await expect.poll(selected).toBe("Fern's chat");
  // "Fern" arrives above the selected row. Enter must still open "Fern's chat", and the arrow then
  // moves on to "Fern's ticket".
  await rerender(rows("fern", "Fern", "Fern's chat", "Fern's ticket"));
  await userEvent.keyboard("{Enter}{ArrowDown}");
  // The search has changed too, but the row picked with the arrow is still there and takes the
  // Enter. The arrow then wraps from the last row to "Fern's tasks".
  await rerender(rows("fern t", "Fern's tasks", "Fern's ticket"));
  await userEvent.keyboard("{Enter}{ArrowDown}");
  await rerender(rows("fern task", "Fern's tasks"));
  await userEvent.keyboard("{ArrowUp}");
  // The picked row is gone, and the selection must not jump to whichever row has taken its place.
  await rerender(rows("fern", "Fern", "Fern's chat"));
  await userEvent.keyboard("{Enter}");
  // Three Enters but two openings: the last one found no selected row.
  expect(onOpen.mock.calls.flat()).toEqual(["Fern's chat", "Fern's ticket"]);
  expect(selected()).toBeUndefined();

  await userEvent.keyboard("{ArrowDown}");
  // The section around it makes React mount the list anew, although the earlier pick is for
  // another row.
  await rerender(<section>{rows("fern", "Fern's notes")}</section>);
  expect(selected()).toBeUndefined();
});

test("a click on a tab leaves the focus in the field", async () => {
  const { field, getByRole, getUrl } = await open();
  await field.fill("emma");
  await getByRole("tab", { name: /^Contacts/ }).click();
  await expect.element(field).toHaveFocus();
  // Reaches the rows only because the click on the tab hasn't taken the focus from the field.
  await userEvent.keyboard("{Enter}");
  expect(getUrl()).toMatch(/^\/customers\/contacts\/all\/.*query=emma/);
});

test("lists the sections for a go-to word, and says when nothing matches", async () => {
  const { field, getByText, getUrl } = await open();
  // Typed in another case than the header, which has to match all the same.
  await field.fill("Go To");
  await expect.element(getByText(/^Go to 6$/)).toBeVisible();
  await expect.element(getByText("Searching...")).not.toBeInTheDocument();
  await field.fill("zzqqxx");
  await expect.element(getByText("No results. Try adjusting your search.")).toBeVisible();
  // After a search without results no section is selected, so Enter does nothing until an arrow
  // has chosen one.
  await userEvent.keyboard("{Enter}{Enter}");
  expect(getUrl()).toBe("/reports");
  await userEvent.keyboard("{ArrowDown}{Enter}");
  expect(getUrl()).toMatch(/^\/inbox/);
});

test("goes on with what was typed before it had loaded, and returns to where that began", async () => {
  // Swaps the placeholder for the real palette on rerender while the message field beside them
  // stays mounted.
  const palette = ({ isLoaded }: { isLoaded: boolean }) => (
    <>
      <textarea aria-label="Message" />
      {isLoaded ? <CommandPalette /> : <SearchSkeleton />}
    </>
  );
  const { getByRole, rerender } = await renderInApp(palette({ isLoaded: false }));
  const message = getByRole("textbox", { name: "Message" });
  await message.click();
  // "web" goes to the placeholder's field and "hooks" to the real one, and together they must read
  // "webhooks".
  await userEvent.keyboard("{Control>}k{/Control}web");
  await rerender(palette({ isLoaded: true }));
  const field = getByRole("textbox", { name: "Search commands" });
  await expect.element(field).toHaveFocus();
  await userEvent.keyboard("hooks");
  await expect.element(field).toHaveValue("webhooks");
  // The first Escape clears the text and the second closes the palette, which gives the focus back
  // to the message.
  await userEvent.keyboard("{Escape}{Escape}");
  await expect.element(message).toHaveFocus();
  // None of the typed letters may have landed in the message.
  await expect.element(message).toHaveValue("");
});

test("shows what the other searches find when one fails", async () => {
  await openWorkspace();
  // Fails one of the searches; the contact must still be found and the loading must come to an
  // end.
  await sandbox.setFaults({ fail: [{ match: "list_archives", status: 500 }] });
  const { field, option, getByText } = await open();
  await field.fill("emma");
  await expect.element(option(/^Emma Wilson - emma/)).toBeVisible();
  await expect.element(getByText("Searching...")).not.toBeInTheDocument();
});

test("leads to the pages of every section, and to reports with the range of the open one", async () => {
  // The range in this address has to turn up again in the link to "missed chats" below.
  const { field, option } = await open("/reports/total-chats?from=2026-03-01&to=2026-03-31");
  for (const [query, path] of [
    ["inbox whatsapp", "/inbox/chats/whatsapp"],
    ["inbox fern", "/active"],
    ["vip", "/customers/contacts/vip"],
    ["ongoing", "/customers/campaigns/ongoing"],
    ["delivery planner", "/apps/delivery-planner"],
    ["missed chats", "/reports/missed-chats?from=2026-03-01&to=2026-03-31"],
    ["webhooks", "/settings/integrations/api-access/webhooks"],
    ["getting started", "/onboarding/list"],
  ] as const) {
    await field.fill(query);
    // The pattern fits any row with a name, so this looks at the first one, whichever kind it is.
    await expect.element(option(/./).first()).toHaveAttribute("href", expect.stringContaining(path));
  }
});

test("offers an agent only the screens that they may open", async () => {
  await openWorkspace({ as: Teammate.Agent });
  const { field, option } = await open();
  await field.fill("company details");
  await expect.element(option(/Company details|Inbox/).first()).toBeVisible();
  await field.fill("trusted addresses");
  await expect.element(option(/^Trusted addresses/)).not.toBeInTheDocument();
  await field.fill("chat tags");
  // Shows that the search has been answered before the next check relies on a row being absent.
  await expect.element(option(/^Chat tags/)).toBeVisible();
  await expect.element(option(/^Ticket tags/)).not.toBeInTheDocument();
});

test("says when a search has failed, instead of that nothing matches", async () => {
  await openWorkspace();
  const { field, getByText } = await open();
  await sandbox.setFaults({ fail: [{ match: "list_archives", status: 400 }] });
  await field.fill("zzqqxx");
  await expect.element(getByText("Couldn't search everything. Try again.")).toBeVisible();
  await sandbox.setFaults({});
  // One more letter makes it another search, which runs without the fault and so ends in the plain
  // notice.
  await field.fill("zzqqxxx");
  await expect.element(getByText("No results. Try adjusting your search.")).toBeVisible();
});

test("finds contacts also for somebody without chats, but no views of chats and visitors", async () => {
  await openWorkspace({ as: Teammate.TicketAgent });
  const { field, option, getByText } = await open();
  await field.fill("emma");
  await expect.element(option(/^Emma Wilson - emma/)).toBeVisible();
  // Both queries name views of chats and visitors, so the notice shows that these are left out and
  // not merely ranked lower.
  for (const query of ["inbox whatsapp", "real-time browsing"]) {
    await field.fill(query);
    await expect.element(getByText("No results. Try adjusting your search.")).toBeVisible();
  }
});

test("looks for no contacts for a suspended agent", async () => {
  await openWorkspace({ as: "oscar@birchandbloom.example" });
  const { field, getByText } = await open();
  await field.fill("greta holm");
  await expect.element(getByText("No results. Try adjusting your search.")).toBeVisible();
  // The notice alone could also follow from an empty reply, so this makes sure that no request was
  // sent.
  expect(await sandbox.getPayloads("list_customers")).toEqual([]);
});
