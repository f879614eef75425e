/*
 * Checks how the application recovers when its code, its server or its connection goes away.
 * Requests are made to fail through routes, the sandbox's faults or the browser's offline mode,
 * and in several tests the obstacle is then removed to see whether the page recovers. Many of the
 * tests count page loads, because a reload is either the expected remedy or the very thing that
 * must not happen. Listeners and routes are set up before the action that triggers them, or the
 * event could be missed.
 */
import type { Response, Route } from "@playwright/test";
import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

test("a route module that is gone reloads the page twice, then shows the error page", async ({ agentPage: page }) => {
  let loads = 0;
  // Listening starts before the first visit, so that counts as well: one load and two reloads make
  // three.
  page.on("request", (request) => {
    if (request.isNavigationRequest()) loads++;
  });
  await page.route("**/assets/keep-on-chatting.route-*.js", (route) => route.fulfill({ status: 404 }));
  // The page soon reloads itself, so waiting for more than the first response could be cut short
  // by the next navigation.
  await page.goto("keep-on-chatting-with-customers", { waitUntil: "commit" });
  // The third load shows it, which takes long on a busy machine.
  await expect(page.getByRole("heading", { name: "Something went wrong" })).toBeVisible({ timeout: 90_000 });
  expect(loads).toBe(3);
});

test("who stays to save their changes gets the new build on the way to the next section", async ({
  agentPage: page,
}) => {
  await page.goto("settings/company-details");
  const name = page.getByLabel("Organization name");
  await name.fill("Birch & Bloom Ltd.");
  // Dismissing the browser's question means staying, which keeps the unsaved name in the form.
  page.once("dialog", (question) => question.dismiss());
  // Something that the form needs has gone with the old build.
  await page.evaluate(() => {
    // Vite fires this event when a dynamic import fails to load. Sending it by hand sets off the
    // page's reaction without taking away a file that the form still uses.
    const payload = new Error("Failed to fetch dynamically imported module: /app/assets/gone.js");
    dispatchEvent(Object.assign(new Event("vite:preloadError", { cancelable: true }), { payload }));
  });
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("saved").first()).toBeVisible();

  await page.route("**/assets/chat-timeout*.js", (route) => route.fulfill({ status: 404 }));
  // The file is missing until the next navigation and then served again, so the reloaded page can
  // open the section.
  page.once("framenavigated", () => page.unrouteAll());
  // The wait begins before the click, since the load could otherwise be over before anybody
  // listens.
  const reload = page.waitForEvent("load");
  await page.getByRole("link", { name: "Chat timeout" }).click();
  await reload;
  await expect(page.getByRole("heading", { name: "Chat timeout" })).toBeVisible();
});

test("a flag that has gone with the old build is left out, without a reload under somebody's hands", async ({
  agentPage: page,
}) => {
  const inbox = inboxOf(page);
  await page.goto("settings/chats/chat-timeout");
  await page.getByRole("heading", { name: "Chat timeout" }).waitFor();
  // Counting starts after the first visit, so any load is one too many. Navigations of embedded
  // frames are left out.
  let loads = 0;
  page.on("request", (request) => {
    if (request.isNavigationRequest() && request.frame() === page.mainFrame()) loads++;
  });
  await page.route("**/assets/flags-*.js", (route) => route.fulfill({ status: 404 }));
  // Before a reload, the page looks whether the server still has the file.
  const isLookup = (response: Response) =>
    response.url().includes("/assets/flags-") && response.request().resourceType() === "fetch";
  // The module itself is requested as a script. Asking for the type "fetch" therefore singles out
  // the lookup.
  const lookup = page.waitForResponse(isLookup);
  await page.getByRole("link", { name: "Inbox", exact: true }).click();
  await inbox.openChat("Chloé Martin");
  // The lookup's result could lead to a reload, so the typing waits for it and would lose its text
  // if one came.
  await lookup;
  await page.keyboard.type("Bonjour");
  await expect(inbox.textbox).toHaveText("Bonjour");
  await expect(page.getByRole("complementary", { name: "Details" }).getByText("Lyon, France")).toBeVisible();
  expect(loads).toBe(0);
});

test("while the server is out of reach the screen stays, and the next section opens once it responds", async ({
  agentPage: page,
}) => {
  const inbox = inboxOf(page);
  await page.goto("inbox/chats/my");
  await inbox.textbox.waitFor();
  let loads = 0;
  page.on("request", (request) => {
    if (request.isNavigationRequest() && request.frame() === page.mainFrame()) loads++;
  });
  // Every request fails as if the server were down, while the browser itself still counts as
  // online. The page has to notice the outage from the failures.
  await page.route("**/*", (route) => route.abort("connectionrefused"));
  await page.getByRole("link", { name: "Reports", exact: true }).click();
  await expect(page.getByText("You're offline")).toBeVisible();
  await expect(inbox.textbox).toBeVisible();
  // Nothing is clicked after this: the navigation begun above has to finish by itself.
  await page.unrouteAll();
  await expect(page).toHaveURL(/reports\/overview/);
  expect(loads).toBe(0);
});

test("a server that returns just after a section's code has failed opens it without a reload", async ({
  agentPage: page,
}) => {
  await page.goto("inbox/chats/my");
  await inboxOf(page).textbox.waitFor();
  // Background requests must be over, or one of them could be the first to fail below and lift the
  // block before the section's code is requested.
  await page.waitForLoadState("networkidle");
  let loads = 0;
  page.on("request", (request) => {
    if (request.isNavigationRequest() && request.frame() === page.mainFrame()) loads++;
  });
  await page.route("**/assets/**", (route) => route.abort("connectionrefused"));
  // The first failure removes the block, so at least one file fails and a new attempt gets
  // through.
  page.once("requestfailed", () => page.unrouteAll());
  await page.getByRole("link", { name: "Reports", exact: true }).click();
  await expect(page.getByRole("heading", { name: "Overview", exact: true })).toBeVisible();
  expect(loads).toBe(0);
});

// The first is a request for the chats, the second one for the account, so the start is broken at
// two different points.
for (const match of ["list_chats", "/services/accounts/accounts/me"]) {
  test(`the error page after a 500 of ${match} gives way when the service is back`, async ({ agentPage, sandbox }) => {
    // Set before the visit, the fault lasts until the empty `setFaults` below.
    await sandbox.setFaults({ fail: [{ match, status: 500 }] });
    await agentPage.goto("inbox/chats/my");
    await expect(agentPage.getByRole("button", { name: "Reload" })).toBeVisible();
    await expect(agentPage).toHaveTitle(/Ruxo App/);
    await sandbox.setFaults({});
    // Nobody presses "Reload", so the page has to find out by itself that the service works again.
    await expect(inboxOf(agentPage).textbox).toBeVisible();
  });
}

test("closing a chat while offline keeps the inbox", async ({ agentPage: page, sandbox }) => {
  const { chat_id, thread_id } = await sandbox.startChat({ name: "Ada Quill", text: "Hello" });
  // The dialogs load after the message box.
  const dialogs = page.waitForEvent("requestfinished", (request) => request.url().includes("/assets/ChatModals-"));
  await page.goto(`inbox/chats/my/${chat_id}/${thread_id}`);
  const inbox = inboxOf(page);
  await inbox.textbox.waitFor();
  // Once offline, the dialog's code could no longer be fetched, and the button would have nothing
  // to show.
  await dialogs;
  await page.waitForLoadState("networkidle");
  await page.context().setOffline(true);
  await page.getByRole("main").getByRole("button", { name: "Close chat" }).press("Enter");
  await expect(page.getByRole("dialog")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(inbox.listItem("Ada Quill")).toBeVisible();
});

test("details that can't load while offline appear, with their styles, once the connection is back", async ({
  agentPage: page,
}) => {
  const inbox = inboxOf(page);
  const details = page.getByRole("complementary", { name: "Details" });
  // A route that is neither fulfilled, continued nor aborted leaves its request pending, so the
  // test decides when it fails.
  const held: Route[] = [];
  // The pattern fits one script and one stylesheet, the two requests awaited below. `void` drops
  // the number that `push` returns.
  await page.route(/assets\/(ChatDetailsPanel-.*\.js|DetailsCards-.*\.css)$/, (route) => void held.push(route));
  // A held stylesheet can delay the load event, so the visit doesn't wait for it.
  await page.goto("inbox/chats/my", { waitUntil: "commit" });
  await inbox.textbox.waitFor();
  await expect.poll(() => held.length).toBe(2);
  // The browser goes offline before the requests fail, so the page meets the failures when it can
  // already know the reason.
  await page.context().setOffline(true);
  await Promise.all(held.map((route) => route.abort("internetdisconnected")));
  // The routes have to go before the connection returns, or new attempts would be held as well.
  await page.unrouteAll();
  await expect(details.getByRole("status", { name: "Loading details" })).toBeVisible();
  await expect(inbox.textbox).toBeVisible();

  let loads = 0;
  page.on("load", () => loads++);
  // The styles are awaited separately, since the text below could appear without them.
  const stylesLoaded = page.waitForResponse("**/assets/DetailsCards-*.css");
  await page.context().setOffline(false);
  await expect(details.getByText("Chat ID")).toBeVisible();
  await stylesLoaded;
  // The missing files were fetched again within the same page.
  expect(loads).toBe(0);
});

test("an unknown URL shows the not-found page, with a title and without errors", async ({ agentPage: page }) => {
  const errors: Error[] = [];
  // This event reports exceptions that nothing in the page caught. Listening before the visit
  // includes those thrown during the start.
  page.on("pageerror", (error) => errors.push(error));
  await page.goto("no/such/page");
  await expect(page.getByRole("heading", { name: "We can't find this page" })).toBeVisible();
  await expect(page).toHaveTitle(/Page not found \| Ruxo App$/);
  // Comparing with an empty list, rather than counting, makes a failure print the errors
  // themselves.
  expect(errors).toEqual([]);
});
