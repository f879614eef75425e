import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

test("a long thread opens with one request, and renders older messages only as the reader scrolls up", async ({
  agentPage,
  sandbox,
}) => {
  await sandbox.reset({ chats: 1, events: 300 });
  const logStart = (await sandbox.getLog()).length;
  await agentPage.goto("inbox/chats/my");
  await inboxOf(agentPage).textbox.waitFor();
  const feed = agentPage.getByTestId("chat-feed");
  const messages = feed.getByRole("article");
  await expect(messages.last()).toBeInViewport();
  await expect.poll(() => feed.evaluate((element) => element.scrollTop)).toBeGreaterThan(0);
  expect(await messages.count()).toBeLessThan(60);
  const requests = (await sandbox.getLog()).slice(logStart).filter(({ name }) => /list_threads|get_chat$/.test(name));
  // One request opens the chat; the catch-up after the socket's first log-in may have sent a second by now.
  expect(requests.map(({ name }) => name.split("/").at(-1)).join()).toMatch(/^list_threads(,list_threads)?$/);

  await feed.hover();
  await expect
    .poll(
      async () => {
        await agentPage.mouse.wheel(0, -5000);
        return messages.count();
      },
      { intervals: [100], timeout: 30_000 },
    )
    .toBeGreaterThanOrEqual(295);
  await expect(messages.last()).not.toBeInViewport();
});
