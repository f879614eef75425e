/*
 * Runs whole tickets through the application in a real browser, against a sandbox service that can
 * be told to fail. Most tests send an e-mail with `openMail` and look at its body, its original or
 * its attachments; the last ones open sample tickets that came from a chat. Faults are set just
 * before the step that should meet them and cleared before the retry.
 */
import { expect, onTestFinished, test } from "vitest";
import { page } from "vitest/browser";
import { getTicketChatKey } from "@/customer-details/hover-card/use-ticket-customer";
import { unwrap } from "@/foundation/http/api-client";
import { useThemeStore } from "@/foundation/theme/use-theme-store";
import { cacheChat, chatQuery, refetchChat } from "@/services/agent-chat/chats/chat-records";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsClient } from "@/services/fernholt/agents/agents.instance";
import { ensureTicket } from "@/services/fernholt/tickets/tickets.get";
import { openWorkspace, sandbox, Teammate } from "@/testing/render-screen";
import { findSampleTicket, openTicket, thread } from "../../testing/open-ticket";

/**
 * A locator looks its element up at each use, so one constant serves all tests and survives new
 * renders.
 */
const body = thread.getByTestId("email-body");

/**
 * The workspace opens first, then the ticket is created and opened by the ID that the sandbox
 * returns. The sender is fixed, so tests give only what matters to them.
 */
async function openMail(content: Omit<Parameters<typeof sandbox.startTicket>[0], "from">) {
  await openWorkspace();
  await openTicket((await sandbox.startTicket({ from: "ada@mail.example", ...content })).ticket_id);
}

/**
 * Needs a thread with a single message, as a locator that matches several articles fails. The menu
 * item is looked for in the whole page, since a menu may be drawn outside the thread.
 */
async function chooseMessageAction(name: string): Promise<void> {
  await thread.getByRole("article").hover();
  await thread.getByRole("button", { name: "More actions" }).click();
  await page.getByRole("menuitem", { name }).click();
}

test("hostile HTML can't run, restyle or cover the application, or ask for input; nor can its original", async () => {
  // Leaves a trace in the title of the top window, even when run inside the original's frame. The
  // last check of the test looks for it.
  const run = "top.document.title='owned'";
  // The cover gets its `position` through a custom property, so the word "fixed" doesn't stand
  // beside it. The second block is 1100 pixels high with margins of -500, and would reach far
  // beyond its box.
  await openMail({
    subject: "Hostile",
    html: `<p>Hello</p><style>h2{display:none!important}</style><script>${run}</script><img src="x:" onerror="${run}">
      <div style="--p:fixed;position:var(--p);inset:0;z-index:2147483647;background:red">Cover</div>
      <div style="margin:-500px;height:1100px;background:red"></div>
      <form><input type="password"><button>Sign in</button></form><label for="root">Label</label><p contenteditable>Type</p>
      <a href="javascript:${run}">Run</a><a href="/app/logout">Leave</a><a href="https://x.example/">Safe</a>`,
  });
  // The words inside removed markup stay. Waiting for them also makes sure that the body is there
  // for the immediate checks below.
  await expect.element(body).toHaveTextContent("Cover");
  // Gives an empty list while there is no document, so that it can be polled before the frame
  // exists.
  const getLinks = (root?: ParentNode | null) =>
    [...(root?.querySelectorAll<HTMLAnchorElement>("a[href]") ?? [])].map(({ href, target }) => `${href} ${target}`);
  expect(
    body.element().querySelector("style, script, form, input, button, [onerror], [for], [contenteditable]"),
  ).toBeNull();
  // Only the absolute web link keeps its address. The relative one would lead into the application
  // itself.
  expect(getLinks(body.element())).toEqual(["https://x.example/ _blank"]);
  // The e-mail's style sheet hides `h2`, and would act on the whole application if it got into the
  // page.
  await expect.element(page.getByRole("heading", { name: "Hostile" })).toBeVisible();
  const { left, top } = body.element().getBoundingClientRect();
  // The window's two opposite corners, and a point 6 pixels to the left of the body. None may hit
  // an element of the e-mail.
  for (const [x, y] of [
    [5, 5],
    [left - 6, top + 6],
    [innerWidth - 5, innerHeight - 5],
  ] as const) {
    expect(body.element().contains(document.elementFromPoint(x, y))).toBe(false);
  }

  await chooseMessageAction("Show original");
  const getFrame = () => thread.element().querySelector("iframe")?.contentDocument;
  // The frame is fetched and loaded after the click, hence the poll. The checks after it rely on
  // the finished page.
  await expect.poll(() => getLinks(getFrame())).toEqual(["https://x.example/ _blank"]);
  expect(getFrame()?.querySelector("input, button, [contenteditable]")).toBeNull();
  expect(document.title).not.toBe("owned");
});

test("an e-mail as high as a browser can scroll, from an endless name, leaves the others within reach", async () => {
  // 100,000 characters that change between left-to-right and right-to-left at each letter, which
  // is costly to lay out. Used as name and subject, they must still leave less than 10,000
  // characters in the page.
  const endless = "aא".repeat(50_000);
  await openMail({ name: endless, subject: endless, html: '<table height="99999999"><tr><td>Tall</td></tr></table>' });
  await expect.element(body).toBeVisible();
  // The table asks for 99,999,999 pixels and is cut off at 1,000,000. The original's frame has the
  // same limit.
  expect(body.element().clientHeight).toBe(1_000_000);
  expect(document.body.textContent.length).toBeLessThan(10_000);
  await chooseMessageAction("Show original");
  await expect.poll(() => thread.element().querySelector("iframe")?.clientHeight).toBe(1_000_000);
});

test("in the dark theme an e-mail is converted, or keeps its colours on white if the agent prefers", async () => {
  // The theme store outlives the test. Registered before the change, this restores it even if a
  // check fails.
  onTestFinished(() => useThemeStore.setState({ theme: "light" }));
  await openMail({ html: '<p style="color:#000">Black</p>' });
  useThemeStore.setState({ theme: "dark" });
  await expect.element(body).toBeVisible();
  const getColor = () => getComputedStyle(body.getByText("Black").element()).color;
  // Black text comes out with a lightness of about 0.95, which is nearly white.
  await expect.poll(getColor).toMatch(/^oklch\(0\.95/);

  const { ID } = await fernholtAgentQuery.ensure();
  // The setting is saved in the service, so the cached agent has to be invalidated and read again
  // before the open message can follow it.
  await unwrap(fernholtAgentsClient().update(ID, { settings: { invertColorsInDarkMode: false } }));
  await fernholtAgentQuery.invalidate(ME);
  await fernholtAgentQuery.ensure();
  await expect.poll(getColor).toBe("rgb(0, 0, 0)");
  await expect.element(body).toHaveStyle({ backgroundColor: "rgb(255, 255, 255)" });
});

test("an original that fails to load is hidden again, and loads at the next try", async () => {
  await openMail({ html: '<div style="height:300px">Tall</div>' });
  await expect.element(body).toBeVisible();
  await sandbox.setFaults({ fail: [{ match: "originalContent", status: 404 }] });
  await chooseMessageAction("Show original");
  await expect.element(page.getByText("Failed to load original message")).toBeVisible();
  await expect.element(body).toBeVisible();
  await sandbox.setFaults({});
  await chooseMessageAction("Show original");
  // The content is 300 pixels plus 12 of padding above and below, 324 in all. The frame starts at
  // 100, so this passes only once it has been fitted to its content.
  await expect.poll(() => thread.element().querySelector("iframe")?.offsetHeight).toBeGreaterThan(300);
});

test("an original that is sized by its viewport scrolls instead of growing, and its style sheet can't make it editable", async () => {
  // In a frame of 100 pixels the paragraph is 200 high; fitting the frame to it would make it 400,
  // and so on without end.
  await openMail({ html: "<style>p{height:200vh;-webkit-user-modify:read-write!important}</style><p>Tall</p>" });
  await chooseMessageAction("Show original");
  const getFrame = () => thread.element().querySelector("iframe");
  // Set when the frame notices that its content grew only because the frame did.
  await expect.poll(() => getFrame()?.contentDocument?.documentElement.style.overflowY).toBe("auto");
  expect(getFrame()?.offsetHeight).toBeLessThan(1000);
  const paragraph = getFrame()?.contentDocument?.querySelector("p") as Element;
  // Holds although the e-mail asks for the opposite with `!important`.
  expect(getComputedStyle(paragraph).getPropertyValue("-webkit-user-modify")).toBe("read-only");
});

test("deleting an attachment can be repeated after a failure, and leaves only its name", async () => {
  const files = ["a.pdf", "b.pdf"].map((name) => ({ name, type: "application/pdf", base64: "JVBERg==" }));
  // A blank text counts as none, so the placeholder appears beside the attachments.
  await openMail({ text: " ", files });
  await expect.element(thread).toHaveTextContent("This message has no text.");
  // The last button belongs to b.pdf, whose index is 1, as in the fault below.
  await thread.getByRole("button", { name: "Delete attachment for your team" }).last().click();
  // Fails one request only, so the second press of the same button succeeds.
  await sandbox.setFaults({ fail: [{ match: "attachments/1", status: 400, times: 1 }] });
  // Without `exact` the name would also match the buttons "Delete attachment for your team" in the
  // thread.
  const confirm = page.getByRole("button", { name: "Delete attachment", exact: true });
  await confirm.click();
  await expect.element(page.getByText("Failed to delete attachment.")).toBeVisible();
  await confirm.click();
  await expect.element(confirm).not.toBeInTheDocument();
  // The deleted file is no longer a link, but its name is still shown.
  await expect
    .poll(() =>
      thread
        .getByRole("link")
        .elements()
        .map((link) => link.textContent),
    )
    .toEqual(["a.pdf"]);
  await expect.element(thread.getByText("b.pdf")).toBeVisible();
});

test("a message from a chat is a card, which recovers from a failure and unfolds the transcript", async () => {
  await openWorkspace();
  const id = await findSampleTicket("Question that the AI agent passed on");
  // Set after the workspace has opened and before the ticket does, so that it meets the card's
  // request for the chat.
  await sandbox.setFaults({ fail: [{ match: "get_chat", status: 400, error: "validation" }] });
  await openTicket(id);
  await expect.element(thread).toHaveTextContent("Couldn't load the chat.");
  await sandbox.setFaults({});
  const link = thread.getByRole("link", { name: /^Chat linked/ });
  // The catch-up after the socket's log-in loads the chat by itself, or fails just before the service is back.
  await expect
    .poll(() => {
      // The button may vanish at any moment if the chat loads by itself. A click through the
      // locator would then fail, while this does nothing.
      thread
        .getByRole("button", { name: "Try again" })
        .query()
        ?.dispatchEvent(new MouseEvent("click", { bubbles: true }));
      return link.query();
    })
    .not.toBeNull();
  await expect.element(link).toHaveAttribute("href", expect.stringContaining("/inbox/chats/"));
  await expect.element(thread).toHaveTextContent("Chat transcript sent - to customer by email");
  // The transcript's text isn't in the page until it is unfolded.
  await expect.element(thread).not.toHaveTextContent("Can you send plants");
  await thread.getByRole("button", { name: "Show transcript" }).click();
  await expect
    .element(thread.getByRole("region", { name: "Chat transcript" }).getByRole("article").first())
    .toBeVisible();
});

test("a chat of teams that the agent isn't in says so above the ticket's own message, which stays when it is read again", async () => {
  await openWorkspace({ as: Teammate.Agent });
  const id = await findSampleTicket("Question that the AI agent passed on");
  await openTicket(id);
  await expect.element(thread).toHaveTextContent("You don't have access to this chat.");
  // Another try wouldn't change the agent's access, so none is offered, unlike after a failed
  // load.
  await expect.element(thread.getByRole("button", { name: "Try again" })).not.toBeInTheDocument();
  // Keeps the element itself: if it is still connected after the refused refetch, the message
  // wasn't taken down and drawn anew.
  const message = thread.getByText(/^Can you send plants/).element();
  await expect(refetchChat(getTicketChatKey(await ensureTicket(id)) ?? "")).rejects.toThrow();
  expect(message.isConnected).toBe(true);
});

test("a teammate's example chat has neither link nor transcript; the agent's own has both", async () => {
  await openWorkspace();
  const id = await findSampleTicket("Olive tree: delivery date to be confirmed");
  await openTicket(id);
  const link = thread.getByRole("link", { name: /^Chat linked/ });
  const toggle = thread.getByRole("button", { name: "Show transcript" });
  await expect.element(link).toBeVisible();
  await expect.element(thread).not.toHaveTextContent("Chat transcript sent");
  const chat = await chatQuery.ensure(getTicketChatKey(await ensureTicket(id)) ?? "");
  // Changes only the cached chat, and the open card follows without a request.
  const giveTo = (onboarding_agent_id: string) =>
    cacheChat({ ...chat, properties: { chats: { onboarding_agent_id } } });

  giveTo(Teammate.Admin);
  await expect.element(thread.getByRole("list", { name: "Summary list" })).toBeVisible();
  await expect.element(link).not.toBeInTheDocument();
  await expect.element(toggle).not.toBeInTheDocument();
  // The agent's own ID must be recognised in upper case too.
  giveTo(Teammate.Owner.toUpperCase());
  await expect.element(link).toBeVisible();
  await expect.element(toggle).toBeVisible();
});
