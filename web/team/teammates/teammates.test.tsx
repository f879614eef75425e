/*
 * Drives the teammates list, the profile pages and the invitation dialog in a real browser against
 * a sandbox backend. Tests act through visible roles and texts, then check the screen, the
 * payloads in the sandbox's log or the query caches. Failures are injected as sandbox faults, and
 * calls made directly through a client play the part of a colleague. A test that needs a certain
 * user, workspace or early fault opens the workspace before it renders a screen.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { plainTextToDocument } from "@/conversation/ticket-text/rich-text-document";
import { unwrap } from "@/foundation/http/api-client";
import { accountQuery } from "@/services/accounts/accounts.get";
import { accountsClient } from "@/services/accounts/accounts.instance";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { agentsClient } from "@/services/configuration/agents/agents.instance";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsClient } from "@/services/fernholt/agents/agents.instance";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import { OpenInviteModal } from "../invite/OpenInviteModal";
import * as details from "../teammate/teammate.route";
import * as list from "./teammates.route";

const LIST = "/settings/teammates";
/**
 * Both routes are needed, because a link in the list leads to the details route.
 */
const ROUTES = [routeOf(`${LIST}/:id?`, list), routeOf(`${LIST}/:accountId/edit/:section?`, details)];

/**
 * The path is appended as it is, so it can be a query such as "?query=tom" or a deeper path such
 * as "/me/edit".
 */
const open = (path = "") => renderScreen(ROUTES, { at: LIST + path, width: 1440 });
const button = (name: string) => page.getByRole("button", { name, exact: true });
const dialog = page.getByRole("dialog");
/**
 * Looks only inside the dialog, since the button that opened it can bear the same name, as "Delete
 * teammate" does.
 */
const confirm = (name: string) => dialog.getByRole("button", { name, exact: true }).click();
/**
 * The name is a pattern that may match a part, so "Aisha" finds the row of Aisha Rahman.
 */
const row = (name: string) => page.getByRole("row", { name: new RegExp(name) });
const card = (name: string) => page.getByRole("group", { name, exact: true });
const tab = (name: string) => page.getByRole("tab", { name });
const choose = (name: string) => page.getByRole("menuitem", { name, exact: true }).click();
const sees = (text: string) => expect.element(page.getByText(text, { exact: true })).toBeVisible();
/**
 * Fails one matching call with a 400 and lets the next one through, which is what the retry tests
 * rely on. It must be awaited before the click that sends the call.
 */
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });
/**
 * Matches a part of the call's name, so "/v1/agents" also finds calls to a single agent; the
 * method tells them apart.
 */
const sent = async (name: string, method = "POST") =>
  (await sandbox.getLog())
    .filter((entry) => entry.name.includes(name) && entry.method === method)
    .map(({ payload }) => payload);

/**
 * Searches for the first name, so "Tom Becker" opens "?query=Tom", and follows the link as a user
 * would. Waiting for the details keeps later steps from acting on the list.
 */
async function openProfile(name: string) {
  const screen = await open(`?query=${name.split(" ")[0]}`);
  await page.getByRole("link", { name }).click();
  await sees("Basic details");
  return screen;
}

test("filters live in the URL and follow the back button", async () => {
  const { router } = await open("?highlightWorkingHours=1&roles=administrator");
  await sees("2 results");
  await button("Filter").click();
  await page.getByText("2FA status").click();
  await page.getByTestId("active").click();
  await sees("1 result");
  // Changing a filter keeps the role but drops highlightWorkingHours, which was in the URL on
  // opening.
  expect(router.state.location.search).toBe("?roles=administrator&twoFa=active");
  await userEvent.keyboard("{Escape}");

  // Adds a history entry whose filters match nobody, so that going back has to restore both the
  // tag and the row.
  await router.navigate({ search: "?roles=viewer&twoFa=active" });
  await sees("Try different filters.");
  await router.navigate(-1);
  await expect.element(page.getByTestId("tag-filter-roles")).toHaveTextContent("Role: Admin");
  await expect.element(row("Tom Becker")).toBeVisible();
});

test("bulk availability spans searches, keeps stored hours, and counts a teammate without chats as failed", async () => {
  const { router } = await open("?query=tom");
  await row("Tom Becker").getByRole("checkbox").click();
  // Tom is no longer among the rows here, yet his selection has to survive until Grace is added to
  // it.
  await router.navigate({ search: "?query=nobody" });
  await sees("We couldn't find this person");
  await router.navigate({ search: "?query=grace" });
  await row("Grace Okafor").getByRole("checkbox").click();
  await button("Edit availability").click();
  // There is nothing to save until an availability has been chosen.
  await expect.element(button("Save availability")).toBeDisabled();
  await page.getByText("Don't accept chats").click();
  await confirm("Save availability");
  await sees("Failed to update availability for some teammates");
  await expect.element(dialog).toBeVisible();
  // Only Tom is sent, as Grace has no chat agent to update; she accounts for the failure message.
  // His time zone in the payload shows that the stored hours go along instead of being cleared.
  expect(await sent("batch_update_agents")).toMatchObject([
    {
      requests: [
        {
          id: "tom.becker@birchandbloom.example",
          login_status: "not accepting chats",
          work_scheduler: { timezone: "Europe/Stockholm" },
        },
      ],
    },
  ]);
});

test("a request is approved on the second try, and another rejected", async () => {
  // Requests count by the role asked for, so this filter shows them, and Priya still matches it as
  // a regular row once approved.
  await open("?products=Quintaro&twoFa=inactive");
  await button("Approve Priya Nair").click();
  await failOnce("batch_approve_agents");
  // The role update succeeds here and only the approval fails. The request therefore still awaits
  // a decision, which gives the general message, and the second click repeats both calls.
  await confirm("Approve");
  await sees("Failed to approve invitations");
  await confirm("Approve");
  await expect.element(row("Priya Nair")).toHaveTextContent("Member");
  await button("Reject Jonas Weber").click();
  await confirm("Reject request");
  await sees("Invitation rejected");
  await expect.element(page.getByText("Jonas Weber")).not.toBeInTheDocument();
  await expect.element(dialog).not.toBeInTheDocument();
});

test("a request that a colleague has approved meanwhile keeps the role that they chose", async () => {
  await open();
  await button("Approve Priya Nair").click();
  const id = "priya@birchandbloom.example";
  // The colleague's decision bypasses the open dialog. The fetch afterwards brings it into the
  // agent cache, from which the dialog learns that nothing awaits a decision.
  await unwrap(agentsClient().update({ id, role: "administrator" }));
  await unwrap(agentsClient().approve({ id }));
  await agentQuery.fetch(id);
  await confirm("Approve");
  await sees("This request has been decided on already.");
  // Approving sends the roles first, so a submission that didn't stop early would have overwritten
  // the administrator role.
  expect((await agentQuery.fetch(id)).role).toBe("administrator");
});

test("a row changes a status, logs out, reminds and deletes", async () => {
  const { router } = await open("?roles=member");
  await row("Aisha").getByText("Accepting chats").click();
  await page.getByRole("option", { name: "Not accepting chats" }).click();
  // Logging out is an entry of the status picker, so the picker is opened a second time under its
  // new value.
  await row("Aisha").getByText("Not accepting chats").click();
  await page.getByText("Log out", { exact: true }).click();
  await confirm("Log out");
  await expect.element(row("Aisha")).toHaveTextContent("Offline");
  await button("Send reminder").click();
  await sees("Reminder sent.");

  // Remembered before the deletion, so that the last check can tell that the page has moved away
  // from this path.
  const shown = router.state.location.pathname;
  await row("Aisha").getByTestId("teammate-actions-menu").click();
  await choose("Delete");
  await confirm("Delete teammate");
  await sees("Access removed.");
  await expect.element(page.getByText("Aisha Rahman")).not.toBeInTheDocument();
  await expect.poll(() => router.state.location.pathname).not.toBe(shown);
});

test("the invitation skips known addresses and names those that failed", async () => {
  await renderScreen(<OpenInviteModal />);
  const emails = page.getByRole("textbox", { name: "Email addresses" });
  // With known addresses alone, nobody is left to invite.
  await emails.fill("tom.becker@birchandbloom.example");
  await sees("All of these teammates are already invited or active for the selected products.");
  // Three addresses, of which Tom's is skipped: two are sent and one of them fails, hence "1 of
  // 2".
  await emails.fill("tom.becker@birchandbloom.example, ada@example.com, bo@aldermoss.example");
  await confirm("Send invitations");
  await sees("1 of 2 invitations not sent");
  await sees("bo@aldermoss.example");
  // One welcome email in all: none for Tom, who was skipped, nor for the address that failed.
  expect(await sent("send_welcome_email")).toHaveLength(1);
});

test("a save that partly fails keeps the rest, and a retry sends only that", async () => {
  await openProfile("Tom Becker");
  await page.getByRole("textbox", { name: "Full name" }).fill("Thomas Becker");
  await tab("Chat settings").click();
  await expect.element(button("Remove from General")).toBeDisabled();
  await button("Remove from Orders & returns").click();
  await button("Add to team").click();
  await expect.element(page.getByRole("option", { name: "Sales" })).toBeVisible();
  await userEvent.keyboard("sal{Enter}");
  await dialog.getByText("Add to team").first().click();
  await confirm("Add to team");
  await tab("Ticket settings").click();
  await page.getByRole("textbox", { name: "Signature" }).click();
  await userEvent.keyboard("!");

  // Two group changes are pending, one leaving Orders & returns and one joining Sales. One of them
  // fails on the first save.
  await failOnce("update_group");
  await button("Save changes").click();
  await sees("Couldn't save changes.");
  await button("Save changes").click();
  await sees("Changes saved.");
  await expect.element(button("Save changes")).not.toBeInTheDocument();
  // One entry after two saves: the name was stored the first time and isn't sent again.
  expect(await sent("/accounts/accounts/", "PATCH")).toEqual([{ name: "Thomas Becker" }]);
  expect(await sent("/v1/agents/", "PATCH")).toMatchObject([{ signature: { text: expect.stringContaining("!") } }]);
  // Two calls on the first save and one on the retry make three.
  expect(await sent("update_group")).toHaveLength(3);
  await tab("Chat settings").click();
  await expect.element(row("Sales")).toBeVisible();
  await expect.element(row("Orders")).not.toBeInTheDocument();
});

test("a chat limit that is cancelled or emptied is the stored one until a new one is typed", async () => {
  await openProfile("Tom Becker");
  await tab("Chat settings").click();
  const limit = page.getByRole("spinbutton", { name: "Concurrent chats limit" });
  // Takes the first button beside the input, which raises the limit from 6 to 7.
  const [increment] = (await limit.findElement()).parentElement?.getElementsByTagName("button") ?? [];
  await userEvent.click(increment as Element);
  await expect.element(limit).toHaveValue("7");
  await button("Cancel").click();
  await expect.element(limit).toHaveValue("6");
  await limit.click();
  // Leaves the field without a new number, so the stored 6 has to come back.
  await userEvent.keyboard("12{Backspace}{Backspace}{Tab}");
  await expect.element(limit).toHaveValue("6");
  await limit.click();
  await limit.click();
  await userEvent.keyboard("{End}{Backspace}3");
  await button("Save changes").click();
  // The match also checks the length of the array, so neither the cancelled 7 nor the emptied
  // field has been sent.
  await expect.poll(() => sent("update_agent")).toMatchObject([{ max_chats_count: 3 }]);
});

// The two runs differ in how the page learns of the colleague's change: over the socket before
// saving, or only in the course of the save. Each has its own start time, so the values of one run
// can't pass for those of the other.
test.each([
  ["10:00", true],
  ["11:00", false],
])(
  "a colleague's signature and hours of the same day (from %s) are replaced only once the user knows of them (pushed: %s)",
  async (start, pushed) => {
    await openWorkspace();
    const id = Teammate.Admin;
    const { account_id, work_scheduler } = await agentQuery.fetch(id);
    const { schedule = [], timezone = "" } = work_scheduler ?? {};
    await unwrap(agentsClient().update({ id, login_status: "work scheduler" }));
    await openProfile("Tom Becker");
    await tab("Chat settings").click();
    // Unticks Monday, the first slot of the schedule, as the user's own unsaved edit.
    await page.getByRole("group", { name: "Monday" }).getByRole("checkbox").click();
    await tab("Ticket settings").click();
    await page.getByRole("textbox", { name: "Signature" }).click();
    await userEvent.keyboard("Mine ");

    // The socket is cut only after the profile has loaded and been edited, so that the colleague's
    // update can't be pushed to the page.
    if (!pushed) await sandbox.setFaults({ socket: "refuse" });
    const later = schedule.map((slot) => ({ ...slot, start }));
    await unwrap(agentsClient().update({ id, work_scheduler: { timezone, schedule: later } }));
    const signature = { richTextObj: plainTextToDocument(`From ${start}`), text: `From ${start}\n` };
    await unwrap(fernholtAgentsClient().update(account_id, { signature }));
    // Reads the cache without fetching, so it turns true only when the page itself has received
    // the new signature.
    const isLoaded = () => fernholtAgentQuery.read(account_id)?.signature?.text === signature.text;
    if (pushed) await expect.poll(isLoaded).toBe(true);

    // Fetches from the backend, so it shows what is stored and not what the page believes. The
    // first two slots suffice: one day that the user edited and one that they left alone.
    const readStored = async () => {
      const [chats, tickets] = await Promise.all([agentQuery.fetch(id), fernholtAgentQuery.fetch(account_id)]);
      return [chats.work_scheduler?.schedule.slice(0, 2), tickets.signature?.text];
    };
    await button("Save changes").click();
    await expect.element(page.getByText(/^This has been changed/)).toBeVisible();
    // The first save only warns: both the hours and the signature are still the colleague's.
    expect(await readStored()).toEqual([later.slice(0, 2), signature.text]);
    await button("Save changes").click();
    await sees("Changes saved.");
    // The second save merges by day. Monday is the user's, with its original start and now
    // disabled, while the next day keeps the colleague's start. The signature is replaced by the
    // user's.
    expect(await readStored()).toEqual([
      [{ ...schedule[0], enabled: false }, later[1]],
      expect.stringContaining("Mine"),
    ]);
    // Lifts the refused socket, so that it doesn't carry over into the next run.
    await sandbox.setFaults({});
  },
);

test("Cancel resets the editors, but not what acted at once", async () => {
  await openProfile("Aisha Rahman");
  // An unsaved role change, which has to vanish together with the access: no save button may
  // remain for it.
  await card("Fernholt").getByText("Viewer", { exact: true }).click();
  await button("Fernholt actions").click();
  await choose("Remove access");
  await confirm("Remove access");
  await sees("This person hasn't joined Fernholt yet.");
  await expect.element(button("Save changes")).not.toBeInTheDocument();

  await button("Invite").click();
  await confirm("Invite");
  await expect.element(card("Fernholt").getByRole("radio", { name: /^Admin/ })).toBeChecked();
  await button("Quintaro actions").click();
  await choose("Suspend");
  await confirm("Suspend");
  await tab("Ticket settings").click();
  const signature = page.getByRole("textbox", { name: "Signature" });
  await signature.click();
  await userEvent.keyboard("Bye");
  await button("Cancel").click();
  await expect.element(signature).not.toHaveTextContent("Bye");
  await tab("General").click();
  // The role is still locked after Cancel, because the suspension took effect at once and wasn't
  // part of the unsaved edits.
  await expect.element(card("Quintaro").getByRole("radio", { name: /^Agent/ })).toBeDisabled();
});

test("a signature keeps its image over two saves", async () => {
  await open("/me/edit/ticket-settings");
  const signature = page.getByRole("textbox", { name: "Signature" });
  await signature.click();
  // Draws a tiny real PNG, the default type of convertToBlob, so the test needs no image file.
  const image = await new OffscreenCanvas(4, 4).getContext("2d")?.canvas.convertToBlob();
  const dataTransfer = new DataTransfer();
  dataTransfer.items.add(new File([image ?? ""], "logo.png", { type: "image/png" }));
  // Hands the file to the editor as a paste would. The event is cancelable, so that the editor can
  // take it over from the browser.
  signature
    .element()
    .dispatchEvent(new InputEvent("beforeinput", { inputType: "insertFromPaste", dataTransfer, cancelable: true }));
  // Saving has to wait for the upload, of which there must be exactly one.
  await expect.poll(async () => (await sent("/attachments")).length).toBe(1);
  await button("Save changes").click();
  await expect.element(button("Save changes")).not.toBeInTheDocument();

  await signature.click();
  await userEvent.keyboard("Nora");
  await button("Save changes").click();
  await expect.element(button("Save changes")).not.toBeInTheDocument();
  const [first, second] = (await sent("/v1/agents/", "PATCH")) as { transactionID: string }[];
  // Each save needs an id of its own, even though both concern the same signature.
  expect(second?.transactionID).not.toBe(first?.transactionID);
  // The second save changes only text, and must neither drop the image nor attach it twice.
  expect(fernholtAgentQuery.read(accountQuery.read("me")?.account_id ?? "")?.signature?.attachments).toHaveLength(1);
});

test("the picture is chosen from the gallery and removed again", async () => {
  await open("/me/edit");
  await button("Change profile picture").click();
  await choose("Choose from gallery");
  await dialog.getByRole("radio").first().click({ force: true });
  await dialog.getByRole("button").last().click();
  await button("Change profile picture").click();
  await choose("Remove picture");
  await confirm("Remove picture");
  await button("Change profile picture").click();
  // Waits for the open menu first; otherwise the missing entry below would prove nothing.
  await expect.element(page.getByRole("menuitem", { name: "Choose from gallery" })).toBeVisible();
  expect(page.getByRole("menuitem", { name: "Remove picture" }).query()).toBeNull();
  // Removal is sent as an explicit null, after the address of the gallery picture.
  const pictures = [{ avatar_url: expect.stringContaining("avatars/") }, { avatar_url: null }];
  expect(await sent("organization_settings", "PATCH")).toEqual(pictures);
});

test("a member sees a colleague read-only, and an unknown account leads to the list", async () => {
  // Has to come before the profile is opened, as it decides who is signed in.
  await openWorkspace({ as: Teammate.Agent });
  const { router } = await openProfile("Tom Becker");
  await expect.element(page.getByRole("textbox", { name: "Full name" })).toBeDisabled();
  // For a member, one tab is left and no role can be chosen.
  expect(page.getByRole("tab").elements()).toHaveLength(1);
  expect(page.getByRole("radio").elements()).toHaveLength(0);
  await router.navigate(`${LIST}/unknown/edit`);
  await expect.element(row("Aisha Rahman")).toBeVisible();
  await expect.element(button("Invite teammates")).not.toBeInTheDocument();
});

test("who has a profile open is told when a colleague deletes the teammate, but not after deleting them", async () => {
  // A locator is evaluated anew on each use, so it can be defined before the notice exists.
  const gone = page.getByText("This teammate no longer exists.");
  const { router } = await open();
  await page.getByRole("link", { name: "Mateo Silva" }).click();
  await button("Delete teammate").click();
  await confirm("Delete teammate");
  await sees("Teammate deleted.");
  await page.getByRole("link", { name: "Aisha Rahman" }).click();
  await sees("Basic details");
  // The viewer's own deletion must not leave the notice behind on the next profile.
  expect(gone.query()).toBeNull();
  // Deletes as a colleague would, without the page's own dialog. For
  // "/settings/teammates/abc/edit" the split gives "", "settings", "teammates", "abc" and "edit",
  // so index 3 is the account id.
  await unwrap(accountsClient().delete(router.state.location.pathname.split("/")[3] ?? ""));
  await expect.element(gone).toBeVisible();
});

test("the list says when the chat records are missing, and recovers", async () => {
  await openWorkspace();
  // A log-in of the socket would fetch them again.
  await sandbox.setFaults({ socket: "refuse", fail: [{ match: "list_agents", status: 400 }] });
  await open("?query=priya");
  await expect.element(page.getByText("We couldn't load everything.")).toBeVisible();
  // The socket stays refused, so the recovery can only come from the button.
  await sandbox.setFaults({ socket: "refuse", fail: [] });
  await button("Try again").click();
  await expect.element(button("Approve Priya Nair")).toBeVisible();
});

test("the invite link is copied on the second try", async () => {
  const copied: string[] = [];
  // Reads the text out of the clipboard item as a browser would. If the item can't supply its
  // text, the write rejects and nothing is recorded, so two calls can leave one copied link.
  const write = vi.spyOn(navigator.clipboard, "write").mockImplementation(async ([item]) => {
    const blob = await item?.getType("text/plain");
    copied.push((await blob?.text()) ?? "");
  });
  await renderScreen(<OpenInviteModal />);
  await failOnce("invitation_token");
  await button("Copy invite link").click();
  await sees("Failed to copy invite link");
  await button("Copy invite link").click();
  await expect.element(button("Copied")).toBeVisible();
  expect(copied).toEqual([expect.stringMatching(/\/join\?access_token=./)]);
  // Safari takes the text only from a write that began with the click, whatever comes of it.
  expect(write).toHaveBeenCalledTimes(2);
  // Gives the real clipboard back to the tests that follow.
  write.mockRestore();
});

test("with separate products, an invitation adds only the chosen ones that a teammate lacks", async () => {
  await openWorkspace({ workspace: "legacy" });
  await renderScreen(<OpenInviteModal />);
  await page.getByRole("textbox", { name: "Email addresses" }).fill("grace@birchandbloom.example");
  await sees("Some addresses are already registered in Fernholt and will be skipped.");
  await confirm("Send invitations");
  await expect.element(dialog).toHaveTextContent("Your teammates will get email invitations to join: Quintaro");
  // Only the missing chat agent is created, and its name comes from the existing account, as
  // nothing but the address was typed.
  expect(await sent("create_agent")).toMatchObject([{ id: "grace@birchandbloom.example", name: "Grace Okafor" }]);
  // Grace is already registered in Fernholt, so nothing may be created there.
  expect(await sent("/v1/agents")).toEqual([]);
});

test("a teammate without chats asks for them once", async () => {
  await openWorkspace({ as: "grace@birchandbloom.example" });
  await open("/me/edit");
  await card("Quintaro").getByRole("button", { name: "Request access" }).click();
  await confirm("Request access");
  await sees("Access to Quintaro requested.");
  // The disabled button keeps the request from being sent twice.
  await expect.element(button("Request Sent")).toBeDisabled();
});

test("a teammate without chats doesn't see who has only asked to join", async () => {
  await openWorkspace({ as: Teammate.TicketAgent });
  await open();
  // Waits until the list has loaded, as Priya would be absent from an empty page too.
  await expect.element(row("Aisha Rahman")).toBeVisible();
  await expect.element(page.getByText("Priya Nair")).not.toBeInTheDocument();
});
