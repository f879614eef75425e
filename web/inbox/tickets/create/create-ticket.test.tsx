/*
 * Exercises ticket creation from the user's side in a browser, with a sandbox in place of the
 * service, and tests the draft and transcript helpers by direct calls. The screen tests fill in a
 * form, submit it, and then compare the sandbox's log, its tickets or the stores with what was
 * entered. Two of them also inject faults, to see what a failed or lost response does to the
 * input.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { getPlainText } from "@/conversation/ticket-text/rich-text-document";
import { DetailsDrawerViewsContext } from "@/customer-details/drawer/details-drawer.context";
import { unwrap } from "@/foundation/http/api-client";
import type { ChatEvent, ChatUser } from "@/services/agent-chat/chat.types";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { getInboxSidebarStore } from "@/stores/inbox-sidebar";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { OpenChatDetails } from "../../chats/details/OpenChatDetails";
import { DetailsPanelNarrowGate } from "../../narrow/DetailsPanelNarrowGate";
import { AddNewTicketButton } from "../views/AddNewTicketButton";
import { buildTranscript, generateSampleChatTranscript } from "./from-chat/sample-chat-transcript";
import { TicketFromChatDrawer } from "./from-chat/TicketFromChatDrawer";
import { readTicketFormDraft, setTicketFormDraft } from "./from-chat/ticket-form-drafts";
import type { TicketFromChatValues } from "./from-chat/ticket-from-chat";
import { NewTicketModalsHost } from "./NewTicketModalsHost";

/**
 * Exact, because a name otherwise also matches any button that merely contains it.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const row = (name: string) => page.getByRole("group", { name, exact: true });
/** The log outlives a reset, so each test asks for its own subject. */
const getRequests = async (subject: string) =>
  (await sandbox.getLog())
    .filter(({ name, payload }) => /\/v1\/tickets\/?$/.test(name) && JSON.stringify(payload ?? "").includes(subject))
    .map(({ payload }) => payload);

test("the new ticket form checks its input, keeps it after a failure and sends only what is switched on", async () => {
  await renderScreen(
    <>
      <AddNewTicketButton />
      <NewTicketModalsHost />
    </>,
  );
  await button("New ticket").click();
  // Submitting the untouched form is what brings up the validation messages.
  await button("Create ticket").click();
  await expect.element(page.getByText("Enter a message.")).toBeVisible();
  await page.getByLabelText("Subject").fill("Your order");
  await page.getByLabelText("Customer email").fill("ada@example.com");
  await page.getByText("Add more recipients").click();
  // Typed without a click on the input, so it also depends on the focus moving there once the
  // checkbox is ticked.
  await userEvent.keyboard("ada@example.com{Enter}");
  await expect.element(page.getByText("Contact email cannot be in CC")).toBeVisible();
  // Leaves the refused address behind a switched-off checkbox. It must neither block the submit
  // nor appear in the request.
  await page.getByText("Add more recipients").click();

  // Escape ends the inline edit, and leaves the dialog open.
  await row("Order number").getByText("Add value").click();
  await userEvent.keyboard("1{Escape}");
  await row("Priority").getByText("Medium").click();
  // One step up from Medium is High.
  await userEvent.keyboard("{ArrowUp}{Enter}");
  await expect.element(row("Priority")).toHaveTextContent("High");
  await row("Teammate").getByText("Unassigned").hover();
  await button("Assign to me").click();
  // The message editor is the last textbox in the dialog.
  await page.getByRole("dialog").getByRole("textbox").last().click();
  await userEvent.keyboard("It is on its way");

  // Fails a single request, so the second press goes through with the same input and nothing typed
  // again.
  await sandbox.setFaults({ fail: [{ match: "/v1/tickets", status: 500, times: 1 }] });
  await button("Create ticket").click();
  await expect.element(page.getByText("Couldn't create ticket.")).toBeVisible();
  await button("Create ticket").click();
  await expect.element(page.getByText("Ticket sent to the team.")).toBeVisible();
  // The failed attempt can be in the log too, so the last request is the one to look at.
  const request = (await getRequests("Your order")).at(-1);
  expect(request).toMatchObject({ subject: "Your order", assignment: { agent: { ID: expect.any(String) } } });
  expect(JSON.stringify(request)).toContain("It is on its way");
  // toMatchObject ignores additional keys, so what must be left out needs a check of its own. The
  // dotted name is read as a path, and the customer name was never filled in. The order number
  // isn't there either, as Escape dropped it.
  for (const key of ["cc", "tagIDs", "customFields", "requester.name"]) expect(request).not.toHaveProperty(key);

  await button("Create another").click();
  await expect.element(page.getByLabelText("Subject")).toHaveValue("");
  await button("Cancel").click();
  // The focus has to find its way back to the opening button, even after a success dialog and a
  // second form.
  await expect.element(button("New ticket")).toHaveFocus();
});

// Plays through a response that gets lost: the ticket exists, but the form reports a failure. The
// agent then corrects the input and submits again, which must update that ticket and not make
// another.
test("a message corrected after its ticket had gone out becomes a draft there, and no second ticket", async () => {
  await renderScreen(
    <>
      <AddNewTicketButton />
      <NewTicketModalsHost />
    </>,
  );
  await button("New ticket").click();
  await page.getByLabelText("Subject").fill("Your refnd");
  await page.getByLabelText("Customer email").fill("ada@example.com");
  const message = page.getByRole("dialog").getByRole("textbox").last();
  await message.click();
  await userEvent.keyboard("You get 20 euros");
  // The request takes effect in the sandbox, yet the browser sees a 502.
  const lost = { match: "/v1/tickets", method: "POST", loses_response: true, status: 502 } as const;
  // The delay keeps the response pending long enough for the faults to be changed below.
  await sandbox.setFaults({ delay_ms: 500, fail: [lost] });
  await button("Create ticket").click();
  // Waits until the request has arrived, as failing GET any earlier could affect what happens
  // before it.
  await expect.poll(() => getRequests("Your refnd")).toHaveLength(1);
  // With GET failing as well, the form can't look up whether the ticket was made, so it has to
  // show the error. The lost response is listed again to stay in force for the pending request.
  await sandbox.setFaults({ delay_ms: 0, fail: [lost, { match: "/v1/tickets", method: "GET", status: 500 }] });
  await expect.element(page.getByText("Couldn't create ticket.")).toBeVisible();

  // From here on the service answers normally, so the second attempt can discover the first
  // ticket.
  await sandbox.setFaults({});
  await page.getByLabelText("Subject").fill("Your refund");
  const dataTransfer = new DataTransfer();
  dataTransfer.items.add(new File(["Refund"], "receipt.pdf"));
  // Has to bubble to reach handlers further up, and to be cancelable so that they can stop the
  // browser from opening the file.
  const drop = new DragEvent("drop", { dataTransfer, bubbles: true, cancelable: true });
  page.getByRole("region", { name: "Message editor" }).element().dispatchEvent(drop);
  // Waits for the attachment to show up, so that the submit doesn't run ahead of it.
  await expect.element(button("Remove file")).toBeVisible();
  await message.click();
  // Moves the caret to the very end first, so the text is appended: "You get 20 euros, not 10".
  await userEvent.keyboard("{Control>}{End}{/Control}, not 10");
  await button("Create ticket").click();
  await expect.element(page.getByRole("dialog", { name: "Ticket was already sent" })).toBeVisible();
  const { tickets } = await unwrap(ticketsClient().list({ "requester.email": "ada@example.com" }));
  // The prefix covers both "Your refnd" and "Your refund", so a second ticket under either subject
  // would be caught.
  const made = tickets.filter(({ subject }) => subject.startsWith("Your ref"));
  // Matching against an array also compares its length: one ticket, carrying the corrected
  // subject.
  expect(made).toMatchObject([{ subject: "Your refund" }]);
  const { draftMessages, draftAttachments } = useInboxTicketsStore.getState();
  const id = made[0]?.ID ?? "";
  // The corrected text can't replace what was already sent, so it waits as a draft under the
  // ticket's ID, together with the file.
  expect(getPlainText(draftMessages[id] ?? [])).toContain("You get 20 euros, not 10");
  expect(draftAttachments[id]).toMatchObject([{ name: "receipt.pdf" }]);
});

test("a ticket from a chat has a draft for each thread, and gives the customer their e-mail address", async () => {
  await openWorkspace();
  const ada = await sandbox.startChat({ name: "Ada Quill", text: "My parcel is late" });
  const bo = await sandbox.startChat({ name: "Bo Rask", text: "Hi" });
  // The context supplies the drawer that the "ticket" sidebar content opens, and the route selects
  // the chat and thread.
  const element = (
    <DetailsDrawerViewsContext value={{ ticket: TicketFromChatDrawer }}>
      <DetailsPanelNarrowGate section="chats" panelId="chat-details">
        <div style={{ display: "flex", height: 700 }}>
          <OpenChatDetails />
        </div>
      </DetailsPanelNarrowGate>
    </DetailsDrawerViewsContext>
  );
  const pathOf = ({ chat_id, thread_id }: typeof ada) => `/${chat_id}/${thread_id}`;
  const { router } = await renderScreen([{ path: "/:chatId/:threadId", element }], { at: pathOf(ada) });
  // Both threads have the form open from the start, so switching between them goes directly from
  // one form to the other.
  for (const { thread_id } of [ada, bo])
    getInboxSidebarStore().getState().setSidebar(thread_id, { sidebar_content: "ticket" });

  // No address has been entered yet.
  await expect.element(button("Create ticket")).toBeDisabled();
  await page.getByLabelText("Customer email").fill("ada@example.com");
  await page.getByLabelText("Internal note").fill("Ask the carrier");
  // Bo's form must start from his own name and an empty note, without anything typed for Ada.
  // Going back then has to bring her note back.
  await router.navigate(pathOf(bo));
  await expect.element(row("Customer name")).toHaveTextContent("Bo Rask");
  await expect.element(page.getByLabelText("Internal note")).toHaveValue("");
  await router.navigate(pathOf(ada));
  await expect.element(page.getByLabelText("Internal note")).toHaveValue("Ask the carrier");
  await page.getByText("Add chat transcript for customer").click();
  await button("Create ticket").click();

  // The address was typed into the ticket form alone, so its presence here shows that it was saved
  // to the customer as well.
  await expect.element(page.getByRole("region", { name: "Customer" })).toHaveTextContent("ada@example.com");
  // The array again means exactly one request. With the transcript switched on, the note travels
  // as a private second message.
  expect(await getRequests("Ticket from chat")).toMatchObject([
    {
      subject: `Ticket from chat ${ada.thread_id}`,
      requester: { name: "Ada Quill", email: "ada@example.com" },
      threadID: ada.thread_id,
      isPrivate: true,
      secondMessage: { richTextObj: [{ children: [{ text: "Ask the carrier" }] }] },
      secondMessageIsPrivate: true,
    },
  ]);
  // Opens the form for the same thread once more: its draft must be gone after the ticket was
  // created.
  getInboxSidebarStore().getState().setSidebar(ada.thread_id, { sidebar_content: "ticket" });
  await expect.element(page.getByLabelText("Internal note")).toHaveValue("");
  expect(await generateSampleChatTranscript(ada.chat_id)).toMatch(/Ada Quill \(.+\)\nMy parcel is late/);
});

// The draft is checked against the current teams, agents and tags when it is read, not when it is
// stored.
test("a stored draft loses the tags, teammate and team that have been deleted", () => {
  const values = { subject: "Late", teamID: "sales", agentID: "gone", tagIDs: ["vip", "gone"] };
  setTicketFormDraft("thread", values as TicketFromChatValues);
  const read = (teamID: string) =>
    readTicketFormDraft("thread", { teams: [{ ID: teamID }], agents: [], tags: [{ ID: "vip" }] });
  // The team still exists, so just the unknown teammate becomes null and the unknown tag is
  // removed.
  expect(read("sales")).toEqual({ subject: "Late", teamID: "sales", agentID: null, tagIDs: ["vip"] });
  // Without its team the draft loses the teammate and all tags too, even "vip", which still
  // exists. toEqual treats undefined properties as absent.
  expect(read("support")).toEqual({ subject: "Late" });
});

test("a transcript leaves notes out, and names the time zone once", () => {
  const at = (second: number) => ({ id: `${second}`, created_at: `2026-03-09T14:05:0${second}Z`, visibility: "all" });
  // Listed newest first, while the expected text runs from oldest to newest. The author "gone"
  // isn't among the users and becomes "Unknown".
  const events = [
    { ...at(3), type: "file", author_id: "gone", name: "a.png", url: "https://a.example/a.png" },
    { ...at(2), type: "message", author_id: "ada", text: "Secret", visibility: "agents" },
    { ...at(1), type: "message", author_id: "ada", text: "Hello" },
  ] as ChatEvent[];
  // The zone is passed in, so the result doesn't depend on the machine: 14:05:01Z becomes 02:05:01
  // pm. Just the first heading names it, and the last entry ends in a blank line like the one
  // before.
  expect(buildTranscript(events, [{ id: "ada", name: "Ada" }] as ChatUser[], "UTC")).toBe(
    "Ada (Mon, 3/9/2026, 02:05:01 pm UTC)\nHello\n\n" +
      "Unknown (Mon, 3/9/2026, 02:05:03 pm)\nFile: a.png - https://a.example/a.png\n\n",
  );
});
