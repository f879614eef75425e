/*
 * Drives the settings pages of five channels in a browser against a sandbox that can connect
 * channels, break them and fail chosen requests. A test usually prepares the workspace and the
 * channel, opens the page through `open`, then acts through `press` and waits with `sees`. `Frame`
 * prints whether the channel counts as configured, so a test can check that a change on the page
 * also reached the state read elsewhere. Faults have to be set before the click whose request they
 * should hit. The last part renders the status hooks alone, without a page.
 */
import { Outlet } from "react-router";
import { afterEach, describe, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { getConfig } from "@/foundation/config/config.instance";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useIsChatChannelConfigured } from "@/services/channels/use-is-chat-channel-configured";
import type { FacebookSdk } from "@/services/facebook/facebook.types";
import { useInstagramChannelStatus } from "@/services/instagram/use-instagram-channel-status";
import { useMessengerChannelStatus } from "@/services/messenger/use-messenger-channel-status";
import { useTwilioChannelStatus } from "@/services/twilio/use-twilio-channel-status";
import { holdRequests } from "@/testing/hold-requests";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import { ChannelsProvider } from "../frame/ChannelsProvider";
import * as instagram from "../instagram/instagram.route";
import * as messenger from "../messenger/messenger.route";
import * as bots from "../telegram/bots.route";
import * as connectBot from "../telegram/connect.route";
import * as telegram from "../telegram/telegram.route";
import * as twilio from "../twilio/twilio.route";
import * as whatsapp from "../whatsapp/whatsapp.route";

/**
 * The values serve three purposes: the argument of the configured check, the last segment of the
 * URL in `open`, and the `channel_name` expected in analytics.
 */
const CHANNELS = ["whatsapp", "messenger", "instagram", "telegram", "twilio"] as const;

/** Shows the state that the rest of the application reads. */
function Frame({ channel }: { channel: (typeof CHANNELS)[number] }) {
  // Read outside the page under test, so "Channel is on" and "Channel is off" can't come from the
  // page's own local state.
  const { isConnected } = useIsChatChannelConfigured(channel);
  return (
    <ChannelsProvider>
      <div>
        <Outlet />
        <p>Channel is {isConnected ? "on" : "off"}</p>
      </div>
    </ChannelsProvider>
  );
}

const pages = [
  routeOf("whatsapp", whatsapp),
  routeOf("messenger", messenger),
  routeOf("instagram", instagram),
  routeOf("telegram", telegram, [routeOf("", bots), routeOf("connect", connectBot)]),
  routeOf("twilio", twilio),
];

const open = (channel: (typeof CHANNELS)[number]) =>
  renderScreen([{ path: "/settings", element: <Frame channel={channel} />, children: pages }], {
    at: `/settings/${channel}`,
  });

const dialog = page.getByRole("dialog");
const row = (text: string) => page.getByRole("row").filter({ hasText: text });
/**
 * `exact` matters here: without it the name "Connect" would also match "Reconnect" and
 * "Disconnect", since names are otherwise matched as case-insensitive substrings.
 */
const press = (name: string, within: Pick<typeof page, "getByRole"> = page) =>
  within.getByRole("button", { name, exact: true }).click();
/**
 * A text such as a title can be on the page more than once, and `first` keeps the locator from
 * failing on several matches.
 */
const sees = (text: string) => expect.element(page.getByText(text).first()).toBeVisible();
/**
 * With `times: 1` the next attempt gets through, which lets a test go on to the retry. `fault` is
 * spread last, so it can replace the status 400.
 */
const failOnce = (match: string, fault = {}) =>
  sandbox.setFaults({ fail: [{ match, status: 400, times: 1, ...fault }] });

/**
 * Stops at the confirmation dialog. The caller still has to press "Disconnect" in `dialog`, and
 * can set a fault before it does.
 */
async function askToDisconnect(name: string) {
  await press(`Open ${name} actions`);
  await page.getByRole("menuitem", { name: "Disconnect" }).click();
}

// Restores spies such as the one on the Facebook login, which would otherwise leak into the next
// test.
afterEach(() => vi.restoreAllMocks());

test.each(CHANNELS)("an agent can't manage %s", async (channel) => {
  await openWorkspace({ as: Teammate.Agent });
  await sandbox.connectChannel(channel);
  await open(channel);
  await sees("Access denied");
  // The channel is connected, so a manager's page would have row actions. Comparing the full list
  // of buttons shows that an agent gets none of them.
  expect(
    page
      .getByRole("button")
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(["Contact admin"]);
});

test.each([
  ["whatsapp", "whatsapp/phone-numbers", "Couldn't load your Facebook data"],
  ["messenger", "meta/me/accounts", "Couldn't load your Facebook data"],
  ["instagram", "instagram/accounts", "Couldn't load your Instagram data"],
  ["telegram", "tg/bots", "Couldn't load your Telegram data"],
  ["twilio", "twilio/phone-numbers", "Couldn't load your phone numbers"],
] as const)("%s says that it couldn't load", async (channel, match, title) => {
  await openWorkspace();
  await sandbox.connectChannel(channel);
  // The fault is set after `connectChannel`, so that it hits the page's own load and not the
  // preparation.
  await sandbox.setFaults({ fail: [{ match, status: 500 }] });
  await open(channel);
  await sees(title);
  await sees("Help center");
});

test.each([
  ["whatsapp", "Birch & Bloom", "phone-numbers/109354001", "Phone number failed to disconnect!"],
  ["messenger", "Birch & Bloom", "fanpages/104233871", "Page failed to disconnect!"],
  ["instagram", "birchandbloom", "accounts/178414001", "Account failed to disconnect!"],
  ["twilio", "+14155550110", "/disable", "Couldn't disconnect +14155550110."],
] as const)("%s is off after its last disconnect, which survives a failure", async (channel, name, match, failure) => {
  await openWorkspace();
  await sandbox.connectChannel(channel);
  await open(channel);
  const getEvents = recordAnalytics();
  await sees("Channel is on");
  await askToDisconnect(name);
  await failOnce(match);
  // The dialog stays open after the failure: the second "Disconnect" below is pressed without
  // opening the row menu again.
  await press("Disconnect", dialog);
  await sees(failure);
  // This request also reports an error, 502, but with `loses_response`. The page is expected to
  // end up disconnected all the same and to count the action as a success.
  await failOnce(match, { loses_response: true, status: 502 });
  await press("Disconnect", dialog);
  await sees("Channel is off");
  // Polled because events may arrive after the text is visible. An array must match in length too,
  // so exactly one failure and one success are allowed.
  await expect
    .poll(() => getEvents("channelButtonClicked"))
    .toMatchObject([
      { channel_name: channel, action: "disconnect", action_status: "failed" },
      { channel_name: channel, action: "disconnect", action_status: "success" },
    ]);
});

describe("WhatsApp", () => {
  // Imitates a message from the sign-up window, whose payload is a JSON string. `init` comes last,
  // so a test can swap the origin or the source and leave the rest valid.
  const post = (event: string, data: object, init?: MessageEventInit) =>
    window.dispatchEvent(
      new MessageEvent("message", {
        origin: getConfig().omnichannels.embeddedSignupOrigin,
        data: JSON.stringify({ type: "WA_EMBEDDED_SIGNUP", event, data }),
        ...init,
      }),
    );

  // The first two rows share the status 409 but expect different texts, so the error code has to
  // be read along with the status.
  test.each([
    [409, "already_registered_elsewhere", "Phone number is already connected to another provider."],
    [409, "other", "Couldn’t connect phone number."],
    [400, "rate_limit_exceeded", "Meta's registration limit reached. Try again in 72 hours."],
  ])("a registration refused with %s %s is explained", async (status, error, text) => {
    await open("whatsapp");
    await failOnce("phone-numbers/109354002", { status, error });
    await press("Connect", row("Birch & Bloom UK"));
    await sees(text);
    // The fault is used up by now, so the same button must still work after a refusal.
    await press("Connect", row("Birch & Bloom UK"));
    await sees("Check your WhatsApp connection");
  });

  test("a number is verified with one code request, and a corrected digit stays in its box", async () => {
    await open("whatsapp");
    await press("Verify");
    await press("Cancel", dialog);
    await press("Verify");
    await sees("You can ask for a new code in");
    // The dialog was opened twice, but only one code may be requested: reopening it has to
    // continue the running wait.
    expect(await sandbox.getPayloads("request-code")).toEqual([{ code_method: "SMS" }]);

    const [code = ""] = Object.values((await sandbox.getChannelSecrets()).whatsAppCodes);
    // The remainder turns a 9 into 0, so the result is one digit and always differs from the right
    // one. For the code 123456 the third digit becomes 4, and the pasted text is "12 44-56", whose
    // space and dash must be ignored.
    const wrongDigit = (Number(code[2]) + 1) % 10;
    const clipboardData = new DataTransfer();
    clipboardData.setData("text", `${code.slice(0, 2)} ${wrongDigit}${code[3]}-${code.slice(4)}`);
    document.activeElement?.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true }));
    await press("Verify number");
    await sees("This code is wrong or has expired.");
    await failOnce("verify-code", { loses_response: true, status: 502 });
    await dialog.getByLabelText("digit 3 of 6").click();
    // With 123456 the boxes hold 1 2 4 4 5 6. The two Backspaces empty boxes 3 and 2, and typing
    // "23" fills them again. This gives the right code only if the last three digits don't move up
    // into the gaps.
    await userEvent.keyboard(`{Backspace}{Backspace}${code.slice(1, 3)}{Enter}`);
    await sees("Phone number verified.");
    await expect.element(row("Berlin").getByRole("button", { name: "Connect", exact: true })).toBeVisible();
  });

  test("only the sign-up window is listened to, and a failed account connection ends the wait", async () => {
    await openWorkspace({ workspace: "new" });
    await open("whatsapp");
    await sees("Bring WhatsApp chats into your inbox");
    const getEvents = recordAnalytics();
    const number = { phone_number_id: "109354001", waba_id: "1" };
    // Three messages that must be ignored: one from a foreign origin, one whose source is this
    // page's own window, and one without a phone number id.
    post("FINISH", number, { origin: "https://elsewhere.example" });
    post("FINISH", number, { source: window });
    post("FINISH", { waba_id: "1" });
    expect(getEvents("channelSetupEventTriggered")).toEqual([]);

    // The login does nothing by itself, so the test decides when its callback runs. Here the
    // sign-up message comes first and the page has to wait for the login's code.
    const login = vi.spyOn(window.FB as FacebookSdk, "login").mockImplementation(() => {});
    await press("Continue with Facebook");
    post("FINISH", number);
    await sees("Connecting your WhatsApp account…");
    // Answers the login with a code that leads to a failed connection. The page must then leave
    // the waiting state and offer the setup again.
    login.mock.lastCall?.[0]({ status: "connected", authResponse: { code: "used" } });
    await sees("Bring WhatsApp chats into your inbox");
    await expect.element(page.getByText("Couldn't connect your WhatsApp account.")).toBeVisible();
    expect(getEvents("channelSetupEventTriggered")).toMatchObject([{ setup_event_name: "FINISH", ...number }]);
  });

  test("the wait for the account connection times out", async () => {
    await open("whatsapp");
    await sees("Make sure WhatsApp chats land in inbox");
    // Only `setTimeout` is faked, and before the message is posted: the wait has to start on the
    // fake clock for the 60,000 ms to pass at once.
    vi.useFakeTimers({ toFake: ["setTimeout"] });
    post("FINISH_ONLY_WABA", { waba_id: "1" });
    vi.advanceTimersByTime(60_000);
    vi.useRealTimers();
    await sees("Couldn't connect your WhatsApp account.");
    await sees("Make sure WhatsApp chats land in inbox");
  });
});

test("Messenger changes one page at a time, and explains a page that is taken", async () => {
  await openWorkspace();
  await sandbox.failChannel("messenger");
  await open("messenger");
  await sees("Connect your Facebook pages");
  await press("Connect", row("Plant Swap Club"));
  await sees("Page already connected by another user!");

  // Holds the reconnect request open, so that the disabled button of the other row can be observed
  // before the request completes.
  const release = holdRequests(/fanpages\/104233871/);
  await press("Reconnect");
  await expect.element(row("Outlet").getByRole("button", { name: "Connect" })).toBeDisabled();
  await release();
  await expect.element(page.getByText("Connect your Facebook pages")).not.toBeInTheDocument();
  // `rememberFirstAsset` runs after a connect but not after a reconnect, so the test guide shows
  // up only with this page.
  await press("Connect", row("Outlet"));
  await sees("Check your Messenger connection");
});

test("a Telegram bot is connected, reconnected with its own token only, and disconnected", async () => {
  await open("telegram");
  const [token = "", otherToken = ""] = (await sandbox.getChannelSecrets()).botTokens;
  async function submit(text: string) {
    await dialog.getByLabelText("Bot token").fill(text);
    await userEvent.keyboard("{Enter}");
  }
  await press("Connect Telegram bot");
  await submit("1:wrong");
  await sees("Telegram doesn't know this token.");
  await failOnce("tg/connect", { loses_response: true, status: 502 });
  // The spaces around the token must not matter, and neither must the lost response.
  await submit(` ${token} `);
  await sees("Check your Telegram connection");
  // Reads the variables of every mutation still in the cache. The bot token is submitted through
  // one, and must not stay there once the bot is connected.
  const listVariables = () =>
    queryClient()
      .getMutationCache()
      .getAll()
      .map(({ state }) => state.variables);
  await expect.poll(() => JSON.stringify(listVariables())).not.toContain(token);

  await sandbox.failChannel("telegram");
  // Stands in for the user's return from another window, on which the page refreshes and finds the
  // bot broken.
  window.dispatchEvent(new Event("focus"));
  await press("Reconnect");
  // This token is a valid one, but of another bot, so a reconnect has to refuse it instead of
  // switching bots.
  await submit(otherToken);
  await sees("This token belongs to another bot.");
  await submit(token);
  await sees("Channel is on");

  await askToDisconnect("Birch & Bloom");
  await failOnce("tg/disconnect", { loses_response: true, status: 502 });
  await press("Disconnect", dialog);
  await sees("Birch & Bloom (@birchandbloom_bot) disconnected.");
  await sees("Add Telegram to your inbox");
});

test("a Twilio account is linked after a refusal, and a number is connected on retry", async () => {
  await open("twilio");
  const { account_sid, auth_token } = (await sandbox.getChannelSecrets()).twilio;
  await press("Connect Twilio account");
  await dialog.getByLabelText("Account SID").fill(account_sid);
  await dialog.getByLabelText("Auth Token").fill("wrong");
  await press("Connect", dialog);
  await sees("Twilio didn't accept");
  await dialog.getByLabelText("Auth Token").fill(auth_token);
  await press("Connect", dialog);
  await sees("Start receiving and replying to text messages");

  await failOnce("/enable");
  await press("Connect", row("0117"));
  await press("Retry");
  await sees("Channel is on");
  // `nth` counts from 0, so this is the second row on the page, where the connected number is
  // expected.
  await expect.element(page.getByRole("row").nth(1)).toHaveTextContent("0117Connected");
  // The refused request and its retry carry the same payload.
  expect(await sandbox.getPayloads("/enable")).toEqual([{ group_id: 0 }, { group_id: 0 }]);

  await press("Disconnect account");
  await press("Disconnect", dialog);
  await sees("Connect Twilio account");
  await sees("Channel is off");
});

const STATUS_HOOKS = {
  messenger: useMessengerChannelStatus,
  instagram: useInstagramChannelStatus,
  twilio: useTwilioChannelStatus,
};

// Each row gives a failure code and the part of the status it must produce. For Messenger,
// `business_blocked` is reported as a blocked account and not as a disconnected one, while no code
// leaves the account connected and only the page disconnected.
test.each([
  ["messenger", "business_blocked", { hasMetaBlockedAccountError: true, hasAccountDisconnectedError: false }],
  ["messenger", undefined, { accountConnected: true, hasConnectedFanpage: false, hasPageDisconnected: true }],
  ["instagram", "account_action_required", { hasMetaBlockedAccount: true, hasIntegrationError: true }],
  ["instagram", "missing_permissions", { hasConnectedAccount: true, hasErrorConfig: false, isLoading: false }],
  ["twilio", undefined, { accountConnected: true, hasEnabledNumber: true, hasIntegrationError: true }],
] as const)("the status of %s after the failure %s", async (channel, code, expected) => {
  await openWorkspace();
  await sandbox.connectChannel(channel);
  await sandbox.failChannel(channel, { code });
  const onStatus = vi.fn();
  await renderScreen(<StatusProbe useStatus={STATUS_HOOKS[channel]} onStatus={onStatus} />);
  await expect.poll(() => onStatus.mock.lastCall?.[0]).toMatchObject(expected);
});

/**
 * Calls the hook on each render and passes the result out, where the test polls the latest one.
 * `useStatus` must stay the same function while the probe is mounted, as hooks can't be swapped
 * between renders.
 */
function StatusProbe({ useStatus, onStatus }: { useStatus: () => object; onStatus: (status: object) => void }) {
  onStatus(useStatus());
  return null;
}
