/*
 * Measures how the chat feed loads and renders, by counting requests in the sandbox's log or in
 * the browser, and by reading which messages are in the page and where. A count that comes too
 * early proves nothing, so the tests first wait for the parts of the page that might have sent
 * another request.
 */
import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

// Some tests count requests. The catch-up after the socket's first log-in would add its own, so they refuse it.

test("a long thread opens with one request, and renders older messages only as the reader scrolls up", async ({
  agentPage,
  sandbox,
}) => {
  await sandbox.reset({ chats: 1, events: 300 });
  await sandbox.setFaults({ socket: "refuse" });
  // The log may already hold entries, so only those after this length are put down to the page.
  const logStart = (await sandbox.getLog()).length;
  await agentPage.goto("inbox/chats/my");
  await inboxOf(agentPage).textbox.waitFor();
  const feed = agentPage.getByTestId("chat-feed");
  const messages = feed.getByRole("article");
  await expect(messages.last()).toBeInViewport();
  await expect.poll(() => feed.evaluate((element) => element.scrollTop)).toBeGreaterThan(0);
  // The workspace was reset to 300 events, so this fails if the whole thread is rendered at once.
  expect(await messages.count()).toBeLessThan(60);
  // Once the chat's details show, a second request for the chat would have been logged too.
  await agentPage.getByRole("group", { name: "Chat ID" }).waitFor();
  const requests = (await sandbox.getLog()).slice(logStart).filter(({ name }) => /list_threads|get_chat$/.test(name));
  expect(requests.map(({ name }) => name.split("/").at(-1))).toEqual(["list_threads"]);

  await feed.hover();
  await expect
    .poll(
      async () => {
        // Each poll scrolls again before it counts, because older messages are only rendered in
        // response to scrolling.
        await agentPage.mouse.wheel(0, -5000);
        return messages.count();
      },
      { intervals: [100], timeout: 30_000 },
    )
    .toBeGreaterThanOrEqual(295);
  await expect(messages.last()).not.toBeInViewport();
});

test("the message that is being read stays while older ones join its group", async ({ agentPage, sandbox }) => {
  const { chat_id, thread_id } = await sandbox.startChat({ name: "Ada", text: "Message 0" });
  for (let number = 1; number <= 60; number++) await sandbox.write(chat_id, `Message ${number}`);
  await agentPage.goto(`inbox/chats/my/${chat_id}/${thread_id}`);
  const feed = agentPage.getByTestId("chat-feed");
  await expect(feed.getByText("Message 60")).toBeInViewport();
  await feed.hover();
  const getFirstVisible = () =>
    feed.evaluate((element) => {
      const { top } = element.getBoundingClientRect();
      // A message cut off by the feed's upper edge is skipped. If none is found the result is NaN,
      // which fails the comparison in the poll and so leads to another try.
      const first = [...element.querySelectorAll("article")].find((one) => one.getBoundingClientRect().top >= top);
      return Number(first?.textContent?.match(/Message (\d+)/)?.[1]);
    });
  for (let last = await getFirstVisible(); last > 5; ) {
    await agentPage.mouse.wheel(0, -200);
    await expect.poll(getFirstVisible).toBeLessThan(last);
    const now = await getFirstVisible();
    // If older messages pushed the content down, the number would jump: from 40 to 20 is a
    // difference of 20 and fails, while from 40 to 36 is plain scrolling.
    expect(last - now).toBeLessThan(12);
    last = now;
  }
});

test("the details column doesn't download the opened chat's events a second time", async ({ agentPage, sandbox }) => {
  await sandbox.reset({ chats: 2 });
  await sandbox.setFaults({ socket: "refuse" });
  await agentPage.goto("inbox/chats/my");
  const shownId = agentPage.getByRole("group", { name: "Chat ID" });
  await shownId.waitFor();
  // Of the two chats, this is the one that isn't open yet.
  const row = agentPage.locator('[data-row]:not(:has([aria-current="true"]))');
  const chatId = String(await row.getAttribute("data-row"));
  const actions: (string | undefined)[] = [];
  // Listening starts before the click, so that the very first request for the chat is recorded.
  agentPage.on("request", (request) => {
    if (request.postData()?.includes(chatId)) actions.push(request.url().split("/").at(-1));
  });

  await row.click();
  await agentPage.waitForURL(`**/${chatId}/*`);
  await expect(shownId).toContainText(String(agentPage.url().split("/").at(-1)));
  await expect(agentPage.getByRole("group", { name: "Assignee" })).toBeVisible();
  expect(actions).toContain("list_threads");
  expect(actions).not.toContain("get_chat");
});
