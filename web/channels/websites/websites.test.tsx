/*
 * Runs the website and channel screens in a browser against a sandbox backend, through the same
 * nested routes a user would walk. A test usually opens a workspace, prepares data through the API
 * clients, renders a route and then acts by visible text and roles. Consent pages are replaced by
 * a mock that records their address, and a helper answers them. Faults are set for a single
 * request, which lets a test check both the error and the retry. Tests that alter the clock or a
 * spy restore it when they finish.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { MS_PER_DAY, MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { leaveForConsent } from "@/foundation/links/leave-for-consent";
import { queryClient } from "@/foundation/query/query-client.instance";
import { accountQuery } from "@/services/accounts/accounts.get";
import { accountsClient } from "@/services/accounts/accounts.instance";
import { MY, organizationsClient } from "@/services/accounts/organizations/organizations.instance";
import { initOauth } from "@/services/websites/oauth";
import type { OauthProvider } from "@/services/websites/oauth.constants";
import { websitesClient } from "@/services/websites/websites.instance";
import { renderInApp } from "@/testing/render-in-app";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as overview from "../overview/channels.route";
import * as setUp from "../set-up/set-up.route";
import * as addWebsite from "./flow/add-website.route";
import { ContinueToNextStepAlert } from "./flow/ContinueToNextStepAlert";
import * as checkStatus from "./flow/check-status.route";
import * as selectMethod from "./flow/select-method.route";
import * as steps from "./flow/website-steps.route";
import * as installGtm from "./gtm/install-gtm.route";
import * as publishTag from "./gtm/publish-tag.route";
import * as list from "./list/websites.route";
import * as installWebflow from "./platforms/install-webflow.route";
import * as layout from "./websites-layout.route";

// The real function would take the test page away to another address. The mock keeps the page in
// place and records the address, which allowLastConsent reads later.
vi.mock(import("@/foundation/links/leave-for-consent"), () => ({ leaveForConsent: vi.fn() }));

/**
 * The nesting matters: the list, the form and the steps all render inside the websites layout, and
 * the steps share one more layout of their own that adds nothing to the path. Teammates and Chats
 * are bare headings, as tests only check that the user arrives there.
 */
const routes = [
  routeOf("/settings/channels", overview),
  routeOf("/inbox/channel-promo/:channel", setUp),
  routeOf("/settings/teammates", { default: () => <h1>Teammates</h1> }),
  routeOf("/inbox/chats/:view", { default: () => <h1>Chats</h1> }),
  routeOf("/settings/websites", layout, [
    routeOf("", list),
    routeOf("add", addWebsite),
    routeOf("", steps, [
      routeOf("add/select-method", selectMethod),
      routeOf("check-status", checkStatus),
      routeOf("install-gtm", installGtm),
      routeOf("install-gtm/publish-tag", publishTag),
      routeOf("install-webflow", installWebflow),
    ]),
  ]),
];

const open = (path = "") => renderScreen(routes, { at: `/settings/websites${path}` });
/**
 * Just the first matching request gets the 400, so the same click repeated afterwards goes
 * through.
 */
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });

/**
 * The workspace has to be open before the client can create anything in it. The returned uuid is
 * what the step routes expect in their query.
 */
async function createWebsite(hostname: string): Promise<string> {
  await openWorkspace();
  return (await unwrap(websitesClient().create({ hostname }))).uuid;
}

/**
 * Plays the user's answer on the consent page. It needs an earlier call of the mocked
 * leaveForConsent, whose last address it reads. The redirect is pointed at the consent's own
 * origin and isn't followed, because only the recorded decision matters here.
 */
async function allowLastConsent(): Promise<void> {
  const consent = new URL(vi.mocked(leaveForConsent).mock.lastCall?.[0] ?? "");
  consent.searchParams.set("redirect_uri", consent.origin);
  await fetch(consent, { method: "POST", body: new URLSearchParams({ decision: "allow" }), redirect: "manual" });
}

/** Adds a website, allows the platform's consent for it, and opens the step that follows. */
async function openConnected(hostname: string, platform: OauthProvider, step: string) {
  const uuid = await createWebsite(hostname);
  // The consent is started directly, without the method picker, and has to come before the answer,
  // which relies on the address recorded by the mock.
  await initOauth({ platform, websiteUuid: uuid, returnPath: "/" });
  await allowLastConsent();
  return open(`/${step}?uuid=${uuid}`);
}

test("the first website is suggested by what the business has named, not by the user's address", async () => {
  await openWorkspace({ workspace: "new" });
  await unwrap(organizationsClient().update(MY, { company: { website: "https://www.mybakery.com/" } }));
  const screen = await open("/add");
  await expect.element(screen.getByLabelText("Website address")).toHaveValue("mybakery.com");
});

test("a website is added after a refusal, and the flow never leaves for another site", async () => {
  // The redirect starts with a slash like a local path, but a browser reads two slashes as the
  // start of another host. The last check of this test shows that the flow ends on the list
  // instead.
  const screen = await open("/add?url=https://www.Shop.seeds.example/pots&redirectUrl=//elsewhere.example");
  await expect.element(screen.getByLabelText("Website address")).toBeVisible();
  // Set once the form is visible, so that the single failure falls on the creation and not on a
  // request made while loading.
  await failOnce("/services/ruxo/websites/v1/websites");
  await screen.getByRole("button", { name: "Continue" }).click();
  await expect.element(screen.getByText("Couldn't add your website. Try again.")).toBeVisible();
  await screen.getByRole("button", { name: "Continue" }).click();
  await expect
    .element(screen.getByRole("heading", { name: /connect the widget to shop\.seeds\.example/ }))
    .toBeVisible();
  // The recommendation arrives separately from the heading. Connect acts on the selected method,
  // so clicking earlier could start a different one than Shopify.
  await expect.element(screen.getByText("Recommended")).toBeVisible();

  await screen.getByRole("button", { name: "Connect" }).click();
  await vi.waitFor(() =>
    expect(leaveForConsent).toHaveBeenLastCalledWith(expect.stringMatching(/shopify\?state=\w+.*&hostname=shop/)),
  );
  await screen.getByRole("button", { name: "Back" }).click();
  // Names are matched as substrings by default, so without exact another button containing "Leave"
  // could match too.
  await screen.getByRole("button", { name: "Leave", exact: true }).click();
  await expect.element(screen.getByRole("row", { name: /shop\.seeds/ })).toHaveTextContent("Not connected");
  expect(screen.getUrl()).toBe("/settings/websites");
});

test("the desktop application waits for the consent in the browser, and goes on when it is focused", async () => {
  const screen = await open(`/add/select-method?uuid=${await createWebsite("seeds.example")}`);
  const hint = screen.getByText("Allow the connection in your browser");
  await expect.element(screen.getByText("Recommended")).toBeVisible();
  const isDesktop = vi.spyOn(desktopBridge(), "isEnabled").mockReturnValue(true);
  // The spy sits on a shared instance, so it would otherwise make later tests run as the desktop
  // application.
  onTestFinished(() => isDesktop.mockRestore());
  await screen.getByRole("button", { name: "Connect" }).click();
  await expect.element(hint).toBeVisible();
  // Choosing another method withdraws the hint, since the user is no longer waiting for that
  // consent.
  await screen.getByText("Recommended").click();
  await screen.getByRole("option", { name: "Manual" }).click();
  await expect.element(hint).not.toBeInTheDocument();

  // The consent started before the switch to Manual is still honoured: after it is allowed,
  // focusing the window is enough to move on to the container.
  await allowLastConsent();
  window.dispatchEvent(new Event("focus"));
  await expect.element(screen.getByText("Main website")).toBeVisible();
});

test("the check gives advice after two minutes, gives up after six, and can be repeated", async () => {
  const uuid = await createWebsite("seeds.example");
  // Only timeouts are faked, so dates stay real. The fake clock also runs along with real time,
  // because otherwise code waiting on a timeout would hang between the manual steps.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"], shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  const screen = await open(`/check-status?uuid=${uuid}`);
  const advice = screen.getByText("Make sure that your changes are published");
  const again = screen.getByRole("button", { name: "Check again" });
  // Moves the clock by one minute per attempt until the element appears. This tests the order of
  // the stages without tying the test to an exact number of steps, as requests between two checks
  // take real time.
  const waitFor = (locator: typeof advice) =>
    expect
      .poll(() => {
        vi.advanceTimersByTime(MS_PER_MINUTE);
        return locator.query();
      })
      .not.toBeNull();
  await expect.element(screen.getByText("Waiting for the widget on")).toBeVisible();
  expect(advice.query()).toBeNull();
  await waitFor(advice);
  // The advice has to come before the check gives up, so the button must still be missing at this
  // point.
  expect(again.query()).toBeNull();
  await waitFor(again);
  await again.click();
  // A repeated check starts its waiting afresh, and the earlier advice goes with it.
  await expect.element(advice).not.toBeInTheDocument();
});

test("the list loads its next page at the end, also after a failure", async () => {
  await openWorkspace();
  // Created one after another, so their order is fixed: site0 is on the page loaded first, and
  // site24 is reached only by loading more.
  for (let at = 0; at < 25; at += 1) await websitesClient().create({ hostname: `site${at}.seeds.example` });
  const screen = await open();
  // Scrolls again on each attempt, because the table grows as rows arrive and its end moves down.
  const scrollTo = (text: string) =>
    expect
      .poll(() => {
        screen.getByTestId("websites-table").element().scrollIntoView({ block: "end" });
        return screen.getByText(text).query();
      })
      .not.toBeNull();
  await expect.element(screen.getByText("site0.seeds.example")).toBeVisible();
  // The first page is already shown here, so the failure hits the request for the next one.
  await failOnce("/services/ruxo/websites/v1/websites");
  await scrollTo("We couldn't load more websites.");
  await screen.getByRole("button", { name: "Try again" }).click();
  await scrollTo("site24.seeds.example");
});

test("the detected container is preset, kept for the pickers, and dropped with its account", async () => {
  const screen = await openConnected("seeds.example", "google", "install-gtm");
  const submit = screen.getByRole("button", { name: "Continue" });
  // The button is enabled without any choice being made, which shows that the detected container
  // was preset.
  await expect.element(submit).toBeEnabled();
  await screen.getByRole("button", { name: "Change container" }).click();
  const accounts = screen.getByTestId("gtm-account-picker");
  // Opening the pickers must also move the keyboard focus into the first of them, or it would be
  // lost with the button that was clicked.
  await expect.poll(() => accounts.element().contains(document.activeElement)).toBe(true);
  await expect.element(screen.getByTestId("gtm-container-picker")).toHaveTextContent("Main website (Recommended)");
  await accounts.click();
  await screen.getByRole("option", { name: "Web team" }).click();
  // A container belongs to an account, so changing the account clears it and the form can't be
  // sent until another is chosen.
  await expect.element(submit).toBeDisabled();
  await screen.getByTestId("gtm-container-picker").click();
  await screen.getByRole("option", { name: "Staging" }).click();
  // Staging isn't the container detected on the website, hence the warning.
  await expect.element(screen.getByText("Make sure this container is added to your website.")).toBeVisible();

  await failOnce("script");
  await submit.click();
  await expect.element(screen.getByText("Couldn't create GTM tag. Contact our support.")).toBeVisible();
  // The selection survives the failure: the same button is pressed again without choosing anew.
  await submit.click();
  await expect.element(screen.getByText("GTM-N9C4X6F")).toBeVisible();
});

test("a container without access is not preset", async () => {
  const screen = await openConnected("promo.seeds.example", "google", "install-gtm");
  await expect.element(screen.getByText("No access")).toBeVisible();
  // The container is found but can't be used, so the form stays incomplete instead of failing
  // after submission.
  await expect.element(screen.getByRole("button", { name: "Continue" })).toBeDisabled();
});

test("a failed Webflow publication sets the widget's status back", async () => {
  const screen = await openConnected("blog.seeds.example", "webflow", "install-webflow");
  // The helper returns only the screen, so the website's uuid is read back from the address it
  // opened.
  const script = `/services/ruxo/websites/v1/websites/${new URLSearchParams(screen.router.state.location.search).get("uuid")}/script`;
  async function publish() {
    await screen.getByRole("button", { name: "Add widget" }).click();
    await screen.getByRole("button", { name: "Publish website" }).click();
  }
  await failOnce("publish");
  await publish();
  await expect.element(screen.getByText("Webflow couldn’t publish your site. Try again.")).toBeVisible();
  // The status is switched on before the publication is requested. When that fails, a second
  // request must switch it off again, or the website would count as active with nothing published.
  expect(await sandbox.getPayloads(script)).toMatchObject([
    { settings: { status: "active" } },
    { settings: { status: "inactive" } },
  ]);
  await publish();
  await expect.element(screen.getByText("Webflow started publishing your site")).toBeVisible();
  await expect.element(screen.getByRole("button", { name: "Check connection" })).toBeVisible();
});

test("a Webflow site that has just been published can't be published again", async () => {
  const screen = await openConnected("blog.seeds.example", "webflow", "install-webflow");
  // The clock is changed only after the screen has loaded with the real time.
  await expect.element(screen.getByRole("button", { name: "Add widget" })).toBeVisible();
  // The sandbox's new sites were last published three days ago.
  vi.setSystemTime(Date.now() - 3 * MS_PER_DAY + 20_000);
  // Now minus three days plus 20 seconds is 20 seconds after the last publication, well inside the
  // waiting time. Setting the system time replaced only the date, and this call brings the real
  // one back.
  onTestFinished(() => void vi.useRealTimers());
  await screen.getByRole("button", { name: "Add widget" }).click();
  // The remaining seconds depend on how fast the test runs, so just their two digits are checked.
  await expect.element(screen.getByRole("button", { name: /^Publish in \d\ds$/ })).toBeDisabled();
});

test("the setup link goes to each address once, and the addresses survive a failure", async () => {
  const screen = await open("?websitesModal=installCodeManually");
  await screen.getByRole("button", { name: "Share setup link" }).click();
  const share = screen.getByRole("button", { name: "Share by email" });
  // One invalid address blocks the whole form, even though the other one is fine.
  await screen.getByLabelText("Enter email addresses").fill("dana@example.com, sam@example");
  await expect.element(screen.getByText('"sam@example" is not a valid email address.')).toBeVisible();
  await expect.element(share).toBeDisabled();
  // With addresses typed in, Escape asks before discarding them, and the next click returns to the
  // form.
  await userEvent.keyboard("{Escape}");
  await screen.getByRole("button", { name: "Back to editing" }).click();
  // Both spellings are the same address apart from the capital, so one of them has to disappear
  // before sending.
  await screen.getByLabelText("Enter email addresses").fill("dana@example.com, Dana@example.com");
  await failOnce("setup-link");
  await share.click();
  await screen.getByRole("button", { name: "Try again" }).click();
  // Nothing is typed again after the failure, so this click proves that the addresses were kept.
  await share.click();
  await expect.element(screen.getByText("Setup link sent")).toBeVisible();
  // Only the last payload is compared, as the refused attempt may be recorded as well.
  expect((await sandbox.getPayloads("/services/ruxo/websites/v1/setup-link")).at(-1)).toEqual({
    emails: ["dana@example.com"],
  });
  // Escape must close just the upper dialog; the one that is kept in the address stays open
  // beneath it.
  await userEvent.keyboard("{Escape}");
  await expect.element(screen.getByText("Setup link sent")).not.toBeInTheDocument();
  await expect.element(screen.getByRole("dialog", { name: "Install code manually" })).toBeVisible();
});

test("the reminder to continue comes only while the action stays done, and then remains", async () => {
  const alert = (isDone: boolean) => (
    <ContinueToNextStepAlert message="Go on" actionTrigger={isDone} onContinueClick={() => {}} />
  );
  const screen = await renderInApp(alert(false));
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  await screen.rerender(alert(true));
  // The action is undone before the delay has passed, so the pending reminder has to be cancelled.
  // The ten seconds that follow would otherwise bring it up.
  await screen.rerender(alert(false));
  vi.advanceTimersByTime(10_000);
  // Rendering once more lets a state change made by a timer reach the page before the check.
  await screen.rerender(alert(false));
  expect(screen.container).not.toHaveTextContent("Go on");
  await screen.rerender(alert(true));
  vi.advanceTimersByTime(10_000);
  // This time the delay ran out while the action was done. The reminder is already showing, so
  // undoing the action no longer removes it.
  await screen.rerender(alert(false));
  expect(screen.container).toHaveTextContent("Go on");
});

test("a migrated business is told which channels to set up", async () => {
  await openWorkspace({ workspace: "moved" });
  const screen = await renderScreen(routes, { at: "/settings/channels" });
  await expect
    .element(screen.getByText(/^WhatsApp, Instagram, and Telegram channels aren't connected yet$/))
    .toBeVisible();
});

test("an agent sees a channel's status, but can't open it", async () => {
  await openWorkspace({ as: Teammate.Agent });
  const screen = await renderScreen(routes, { at: "/settings/channels" });
  const card = screen.getByTestId("channel-card-website-widget");
  await expect.element(card).toHaveTextContent(/Connected.*Admin only/);
  // This check doesn't wait, so it counts on the line above having waited for the card's content.
  expect(card.getByRole("link").elements()).toEqual([]);
});

test("a channel's setup screen sends an agent to the admins, and a connected channel's to its chats", async () => {
  await openWorkspace({ as: Teammate.Agent });
  const screen = await renderScreen(routes, { at: "/inbox/channel-promo/telegram" });
  await screen.getByRole("button", { name: "Contact Admin" }).click();
  await expect.element(screen.getByRole("heading", { name: "Teammates" })).toBeVisible();
  await screen.router.navigate("/inbox/channel-promo/instagram");
  // Instagram is connected in this workspace, so its setup screen forwards to the chats, and the
  // address is polled until the redirect has happened.
  await expect.poll(screen.getUrl).toBe("/inbox/chats/instagram?channel=instagram");
});

test("an admin without chats sees the e-mail channel, and is sent to no other admin for the rest", async () => {
  await openWorkspace({ as: Teammate.Admin });
  const { account_id } = await accountQuery.ensure();
  await unwrap(accountsClient().setRoles(account_id, { roles: [{ product: "Quintaro", role: "norole" }] }));
  // The account and its roles may already be cached from the steps above. Without clearing them
  // the screens could still show the access from before the change.
  queryClient().clear();
  const screen = await renderScreen(routes, { at: "/settings/channels" });
  await expect.element(screen.getByRole("link", { name: /^Email/ })).toBeVisible();
  // An absent text passes at once on an empty page, so the e-mail link is awaited first.
  await expect.element(screen.getByText("Admin only")).not.toBeInTheDocument();
  await screen.router.navigate("/inbox/channel-promo/telegram");
  await expect.element(screen.getByText("Need access to chats?")).toBeVisible();
});
