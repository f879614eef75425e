/*
 * Checks how sessions behave across tabs and after rejections, and how the inbox copes with a busy
 * service and with repeated or late socket messages. The first two tests write the token record
 * themselves and open two tabs of one context, which share local storage. The others take a
 * signed-in page and make the sandbox or the socket misbehave. Listeners, faults and routes are
 * set before the step that they are to catch.
 */
import type { Page } from "@playwright/test";
import { inboxOf } from "./support/inbox";
import { expect, Teammate, test } from "./support/test";

/**
 * The storage key has to equal the one that the sign-in fixture writes.
 */
const TOKENS = "ruxo.auth.tokens";

const waitForChats = (page: Page) =>
  page
    .getByRole("button", { name: /^Open the chat with/ })
    .first()
    .waitFor();

test("two tabs renew one session once, and end it together, whatever is unsaved", async ({
  context,
  baseURL,
  sandbox,
}) => {
  const tokens = await sandbox.signIn();
  // The lifetime is in seconds and the timestamp in milliseconds: 3600 would give 1,800,000, half
  // an hour.
  const halfOfLife = (tokens.expiresIn * 1000) / 2;
  const [first, second] = [await context.newPage(), await context.newPage()];
  // Storage belongs to an origin, so a page of the application's origin must be open before the
  // record can be written.
  await first.goto(`${baseURL}healthcheck.txt`);
  await first.evaluate(([key, record]) => localStorage.setItem(key, record), [
    TOKENS,
    JSON.stringify({ ...tokens, tokenTimestamp: Date.now() - halfOfLife }),
  ] as const);
  const exchanges: string[] = [];
  // Listening on the context counts the exchanges of both tabs together.
  context.on("request", (request) => {
    if (request.url().endsWith("/token")) exchanges.push(request.url());
  });

  await Promise.all([first, second].map((page) => page.goto("inbox/chats/all")));
  await Promise.all([first, second].map(waitForChats));
  expect(exchanges).toHaveLength(1);

  await second.goto("settings/company-details");
  await second.getByLabel("Organization name").fill("Birch & Bloom Ltd.");
  // Dismissing a question about unsaved changes keeps the page where it is, so the tab reaches the
  // accounts page only if no such question holds it back.
  second.on("dialog", (question) => question.dismiss());
  await first.goto("auth/signout");
  await first.getByRole("button", { name: "Log out" }).click();
  await expect(second).toHaveURL(/services\/accounts/);
});

test("a tab becomes somebody else's as a whole when they sign in in another one", async ({
  context,
  baseURL,
  sandbox,
}) => {
  const [first, second] = [await context.newPage(), await context.newPage()];
  await first.goto(`${baseURL}healthcheck.txt`);
  const store = (tokens: object) =>
    first.evaluate(([key, record]) => localStorage.setItem(key, record), [TOKENS, JSON.stringify(tokens)] as const);
  await store(await sandbox.signIn());
  await second.goto("inbox/chats/all");
  await waitForChats(second);

  let reloads = 0;
  const early: string[] = [];
  const agent = await sandbox.signIn(Teammate.Agent);
  second.on("response", (response) => {
    // Responses to frames and to data requests are no reloads, so only navigations of the main
    // frame count.
    if (response.frame() === second.mainFrame() && response.request().isNavigationRequest()) reloads++;
  });
  second.on("request", (request) => {
    // A request that carries the new agent's token before the reload would come from a page that
    // still shows the previous person's data. Only accounts/me is exempt.
    const isAgents = request.headers().authorization === `Bearer ${agent.access}`;
    if (isAgents && reloads === 0 && !request.url().endsWith("/accounts/me")) early.push(request.url());
  });
  await store(agent);
  await expect.poll(() => reloads).toBe(1);
  await waitForChats(second);
  expect(early).toEqual([]);

  // The same person's next session is no reason to reload.
  await store(await sandbox.signIn(Teammate.Agent));
  // Opening a chat gives a mistaken reload the time to happen before the count is compared again.
  await second
    .getByRole("button", { name: /^Open the chat with/ })
    .last()
    .click();
  await expect(second).toHaveURL(/chats\/all\/\w/);
  expect(reloads).toBe(1);
});

test("a session that is rejected again right after sign-in ends in an error, not a redirect loop", async ({
  agentPage,
  sandbox,
}) => {
  await sandbox.setFaults({ fail: [{ match: "accounts/me", status: 401 }] });
  await agentPage.goto("inbox/chats/all");
  await expect(agentPage).toHaveURL(/services\/accounts/);
  await agentPage.getByRole("button").first().click();
  await expect(agentPage.getByRole("button", { name: "Log out" })).toBeVisible();
  await expect(agentPage).toHaveURL(/auth\/error/);
});

test("a request to a busy service is retried when it says so", async ({ agentPage, sandbox }) => {
  const error = { type: "too_many_requests", message: "Slow down", data: { retry_after: 2 } };
  await sandbox.setFaults({ fail: [{ match: "list_chats", status: 429, error, times: 1 }] });
  const times: number[] = [];
  agentPage.on("request", (request) => {
    if (request.url().endsWith("list_chats") && request.postData()?.includes('"include_active":true')) {
      times.push(Date.now());
    }
  });
  await agentPage.goto("inbox/chats/all");
  await waitForChats(agentPage);
  // Without a retry the second time stays 0, so the difference is negative and the test fails. The
  // bound is 100 ms below the 2 seconds asked for, which leaves room for imprecise clocks.
  const [first = 0, second = 0] = times;
  expect(second - first).toBeGreaterThanOrEqual(1900);
});

test("messages that arrive twice, or before their send response, are shown once", async ({ agentPage, sandbox }) => {
  // Only sockets opened after this call are routed, so it comes before the navigation. What the
  // page sends is still forwarded by itself, but the handler on the server's side replaces
  // forwarding, so it must pass on each message.
  await agentPage.routeWebSocket(/agent\/rtm\/ws/, (socket) => {
    const server = socket.connectToServer();
    server.onMessage((text) => {
      const { type, action } = JSON.parse(String(text));
      if (action === "send_event") {
        // Half a second lets the push about the same message overtake its response.
        setTimeout(() => socket.send(text), 500);
        return;
      }
      socket.send(text);
      if (type === "push") socket.send(text);
    });
  });
  const inbox = inboxOf(agentPage);
  await agentPage.goto("inbox/chats/all");
  await waitForChats(agentPage);
  const { chat_id } = await sandbox.startChat({ name: "Ada Lind", text: "Is anybody there?" });
  await inbox.openChat("Ada Lind");
  await inbox.write("Yes, I am");
  await expect(inbox.messages("Yes, I am")).toHaveCount(1);
  await sandbox.write(chat_id, "How nice");
  await expect(inbox.messages("How nice")).toHaveCount(1);
  // Long enough for the late response.
  await agentPage.waitForTimeout(700);
  await expect(inbox.messages("Yes, I am")).toHaveCount(1);
  await expect(inbox.listItem("Ada Lind")).toHaveCount(1);
});
