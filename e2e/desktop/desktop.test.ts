/*
 * Drives the built desktop application from both of its sides: the web page through Playwright,
 * and the menus, tray, links and windows through `desktop.system`. Most tests act on one side and
 * check the effect on the other. The two sides run in different processes, so an effect that has
 * to cross over is polled for, and plain reads come only after such a wait. Each test has its own
 * data folder, which a second launch within the same test uses again.
 */
import { getSandboxConfig, PUBLIC_DOMAIN } from "../../web/foundation/config/deployment";
import { type Desktop, expect, signIn, test } from "./desktop";

// Covers a whole test with its launches; a single expectation gives up after 20 seconds, as set in
// ./desktop.
test.describe.configure({ timeout: 90_000 });
// Tracing would fail, since the browser exits with the application.
test.use({ trace: "off" });

/**
 * Reads the menu once, so callers wrap it in `expect.poll`. It returns a list of whole labels, and
 * `toContain` on a list needs an equal entry: "Don't Accept Chats" doesn't pass for "Accept
 * Chats".
 */
const getTrayMarks = async ({ system }: Desktop) =>
  (await system.getMenu("tray")).filter(({ checked }) => checked).map(({ label }) => label);

test("an agent signs in through the system's browser; the tray shows and changes what they accept", async ({
  launch,
  sandbox,
}) => {
  const desktop = await launch();
  const page = await desktop.getPage();
  await page.getByRole("button", { name: "Log in" }).click();
  // The sign-in opens as a second page, found by its address, so `page` stays usable for the
  // checks that follow.
  const browser = await desktop.getPage(/services\/accounts/);
  await browser.getByRole("button").first().click();

  await expect(page).toHaveURL(/inbox\/chats/);
  await expect.poll(() => getTrayMarks(desktop)).toContain("Accept Chats");
  expect(await desktop.system.getTrayToolTip()).toBe("Ruxo — Accepting chats");

  await desktop.system.click("tray", "Don't Accept Chats");
  await expect.poll(() => getTrayMarks(desktop)).toContain("Don't Accept Chats");
  await desktop.system.click("tray", "Accept Chats");
  await expect.poll(() => getTrayMarks(desktop)).toContain("Accept Chats");

  await desktop.system.click("application", "Options", "Stop accepting chats when away for", "5 minutes");
  // One second past the limit chosen above: 5 × 60 = 300.
  await desktop.system.setIdleTime(301);
  await expect.poll(() => getTrayMarks(desktop)).toContain("Don't Accept Chats");
  await desktop.system.setIdleTime(0);

  const countAccountReads = async () =>
    (await sandbox.getLog()).filter(({ name }) => name.endsWith("accounts/me")).length;
  // Signing in may already have left such reads in the log, so only growth beyond this count shows
  // that waking up causes a new one.
  const before = await countAccountReads();
  await desktop.system.wakeUp();
  await expect.poll(countAccountReads).toBeGreaterThan(before);
});

test("links open in the existing window, and external ones in the system browser", async ({
  launch,
  origin,
  sandbox,
}) => {
  // The link arrives as a launch argument while nobody is signed in. The list of queued chats must
  // still open afterwards, although `signIn` itself goes to inbox/chats/all.
  const desktop = await launch({ switches: [`https://www.${PUBLIC_DOMAIN}/app/inbox/chats/queued?from=mail`] });
  const page = await desktop.getPage();
  await signIn(page, sandbox);
  // Wait for the list to open its first chat, so that this doesn't race with the next link.
  await expect(page).toHaveURL(/inbox\/chats\/queued\/\w+/);

  // Minimized first, so that the check of `isMinimized` below shows that the link brought the
  // window back.
  await desktop.system.minimizeWindow();
  await desktop.system.openLink(`https://${PUBLIC_DOMAIN}/app/inbox/chats/supervised`);
  await expect(page).toHaveURL(/inbox\/chats\/supervised\/\w+/);
  expect(await desktop.system.getWindow()).toMatchObject({ isMinimized: false });

  // `void` drops the returned window, which `evaluate` would otherwise try to send back to the
  // test. The address belongs to the application's own page, so the existing window has to follow
  // it.
  await page.evaluate(() => void window.open("https://-/app/inbox/chats/all"));
  await expect(page).toHaveURL(/inbox\/chats\/all/);
  // A click with Control would normally open a new tab; here the same page must change.
  await page.getByRole("link", { name: "Queued" }).click({ modifiers: ["Control"] });
  await expect(page).toHaveURL(/inbox\/chats\/queued/);
  await page.evaluate(() => void window.open("https://shop.example/help"));
  await page.evaluate(() => void window.open("file:///etc/passwd"));
  // Compares the whole list, so an entry for one of the application's own links opened above would
  // fail it.
  await expect.poll(() => desktop.system.getOpenedUrls()).toEqual(["https://shop.example/help"]);

  // The size makes this a popup window. The address is passed as an argument because the function
  // runs in the page, where the test's variables don't exist.
  await page.evaluate((url) => void window.open(url, "consent", "width=500,height=600"), `${origin}/customer`);
  const popup = await desktop.getPage(/:\d+\/customer/);
  // `typeof` gives "undefined" for a name that was never declared, where reading the name directly
  // would throw.
  expect(await popup.evaluate(() => typeof hostBridge)).toBe("undefined");

  // The image is fixed above everything else so that the right click lands on it. Its `src` and
  // its full-size address differ, which lets the clipboard show which of them was copied.
  await page.evaluate(() => {
    const image = Object.assign(new Image(200, 200), { src: "/app/favicon.ico", alt: "Small" });
    image.dataset.fullSizeSrc = "https://files.example/large.png";
    image.style.cssText = "position: fixed; inset: 0; z-index: 9999";
    document.body.append(image);
  });
  await page.getByAltText("Small").click({ button: "right" });
  await expect.poll(async () => (await desktop.system.getMenu("context")).length).toBe(3);
  await desktop.system.click("context", "Copy Image Address");
  expect(await desktop.system.getClipboard()).toBe("https://files.example/large.png");

  // As in Electron, the host's own loads bypass the navigation guard.
  const { serverUrl, clientId } = getSandboxConfig(origin).auth;
  await desktop.system.loadUrl(`${serverUrl}?client_id=${clientId}`);
  await expect(page).toHaveURL(/services\/accounts/);
  // The main window itself has moved to another site, and the bridge it had must not be there any
  // more.
  expect(await page.evaluate(() => typeof hostBridge)).toBe("undefined");
});

test("the page recovers from a crash, is notified of an update, and the menu shows the release notes", async ({
  launch,
}) => {
  const desktop = await launch({ switches: ["--staging"] });
  const page = await desktop.getPage();
  await page.getByRole("button", { name: "Log in" }).waitFor();
  expect(await page.evaluate(() => hostBridge?.appEnv)).toBe("staging");
  const crash = await page.context().newCDPSession(page);
  // The crash can take the connection down before a reply comes, so the call isn't awaited and its
  // rejection is swallowed; left unhandled, it would fail the test.
  crash.send("Page.crash").catch(() => {});
  await expect.poll(() => desktop.getOutput()).toContain("Renderer process crashed: crashed");
  const { system } = desktop;
  // The test's own connection to the page has gone with it.
  await expect.poll(() => system.runInPage("document.querySelector('button')?.textContent")).toBe("Log in");

  // Deliberately not awaited yet: the promise settles only when the event comes, and the menu
  // click below causes that event. Awaiting it here would block the test.
  const received = system.runInPage(
    "new Promise((hear) => hostBridge.onEvent('update-ready-to-install', () => hear('heard')))",
  );
  const states = ["application", "Development", "Simulate Update States"] as const;
  await system.click(...states, "Update Downloaded (Ready to Install)");
  expect(await received).toBe("heard");

  await system.click("application", "Help", "What's New");
  const notes = await desktop.getPage(/^data:/);
  await expect(notes.getByRole("heading", { name: "What's New" })).toBeVisible();
  await expect(notes.getByText("v.0.12.2")).toBeVisible();
  await system.click("application", "Help", "What's New");
  // Two windows, the main one and the notes: choosing the item a second time must not open a
  // third.
  expect(await system.countWindows()).toBe(2);
  await system.closeWindow();
  expect(await desktop.end).toBe(0);
});

test("unsaved changes hold the window until the agent leaves them; a restart keeps them signed in", async ({
  launch,
  sandbox,
}) => {
  const desktop = await launch();
  const page = await desktop.getPage();
  await signIn(page, sandbox);
  await expect.poll(() => getTrayMarks(desktop)).toContain("Accept Chats");
  // Cancelling `beforeunload` is how a page with unsaved changes asks the browser to hold it back.
  await page.evaluate(() => addEventListener("beforeunload", (event) => event.preventDefault()));
  // Chromium shows that question only on a page the user has interacted with, hence a click on an
  // arbitrary spot.
  await page.mouse.click(5, 5);

  // The answer is planned ahead because the box comes up while the application is quitting.
  await desktop.system.planAnswer("Stay");
  await desktop.system.quit();
  await expect.poll(() => desktop.system.getAnsweredBoxes()).toEqual(["Leave this page?"]);
  await expect.poll(() => desktop.system.isQuitting()).toBe(false);
  expect(await desktop.system.getWindow()).toMatchObject({ isVisible: true });

  // Two questions follow: the restart asks for confirmation, answered last, and the page objects
  // to being left, for which "Leave" is planned beforehand.
  await desktop.system.click("application", "Help", "Troubleshooting", "Clear cache and restart");
  await desktop.system.planAnswer("Leave");
  await desktop.system.answerMessageBox("Clear and restart");
  expect(await desktop.end).toBe(75);

  // There is no `signIn` this time: reaching the inbox shows that the stored session outlived the
  // cleared cache.
  const again = await launch();
  await expect(await again.getPage()).toHaveURL(/inbox/);
});

test("two environments at once stop the launch", async ({ launch }) => {
  // No page is asked for, since the program is expected to end by itself.
  const desktop = await launch({ switches: ["--labs", "--staging"] });
  expect(await desktop.end).toBe(1);
  expect(desktop.getOutput()).toContain("Conflicting environment flags: --labs, --staging. Pass one.");
});

test("a channel's login goes on in the system browser, and its outcome shows on return", async ({
  launch,
  sandbox,
}) => {
  await sandbox.reset({ workspace: "new" });
  const desktop = await launch();
  const page = await desktop.getPage();
  await signIn(page, sandbox);
  // The list keeps growing over the turns of the loop below, so only its last entry belongs to the
  // current channel.
  const lastOpened = async () => (await desktop.system.getOpenedUrls()).at(-1);

  for (const [channel, button, url] of [
    ["messenger", "Continue with Facebook", /^https?:\/\/[^-].*\/settings\/messenger$/],
    ["instagram", "Connect Instagram", /\/outside\/instagram/],
  ] as const) {
    await desktop.system.openLink(`https://${PUBLIC_DOMAIN}/app/settings/${channel}`);
    await page.getByRole("button", { name: button }).click();
    await expect.poll(lastOpened).toMatch(url);
    await sandbox.connectChannel(channel);
    // Plays the agent's return to the window, as the channel was connected outside the page.
    await page.evaluate(() => dispatchEvent(new Event("focus")));
    await expect(page.getByRole("row").getByText("Connected", { exact: true })).toBeVisible();
  }
});
