/*
 * Runs the ranked alerts against a sandbox workspace and checks which ones come up, in what order,
 * and what makes them go. As a rule a test opens a workspace, brings it into the state it needs
 * through the service clients, the sandbox or the query cache, and then renders. The query cache,
 * the stores and the stored tokens live outside the components, so the order of these steps
 * matters.
 */
import { expect, test, vi } from "vitest";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { queryClient } from "@/foundation/query/query-client.instance";
import { findQuery } from "@/foundation/query/single-query";
import { routingStatusClient } from "@/services/agent-chat/routing-status/routing-status.instance";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { propertiesClient } from "@/services/configuration/properties/properties.instance";
import { PropertyNamespace } from "@/services/configuration/properties/properties.types";
import { GroupChatsPropertyName } from "@/services/configuration/properties/property-names";
import { createFernholtClient, createRecordRequests } from "@/services/fernholt/create-fernholt-client";
import { ticketRules } from "@/services/fernholt/rules/rules.list";
import { useNotificationSettingsStore } from "@/services/notifications/use-notification-settings-store";
import { onboardingClient } from "@/services/onboarding/onboarding.instance";
import { externalAccountsQuery } from "@/services/store-orders/external-accounts.get";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { RankedAlerts } from "./RankedAlerts";
import { useMobileAppAlertStore } from "./sources/mobile-app-alert-store";

const stopAccepting = () => unwrap(routingStatusClient().set({ status: RoutingStatus.NotAcceptingChats }));

/**
 * Every agent in the list has to be off, since one that still answers customers leads to another
 * notice, as the first test below shows.
 */
async function disableAiAgents(): Promise<void> {
  for (const { id } of await unwrap(aiAgentsClient().list()))
    await unwrap(aiAgentsClient().updateStatus({ id, enabled: false }));
}

/** Without the offers of notifications and the mobile app, which would rank before an availability alert. */
function renderAlerts(at = "/inbox") {
  // Both stores live outside React, so they can be set before the first render and the two offers
  // don't come up even briefly.
  useNotificationSettingsStore.getState().setHidden(true);
  useMobileAppAlertStore.getState().dismiss();
  return renderScreen(<RankedAlerts connectionAlerts={[]} onVisibilityChange={() => {}} />, { at });
}

/**
 * Gives the ids in document order, which is the order of rank. The alerts that wait behind the one
 * on show are included, because the bar renders them all.
 */
const getIds = () => [...document.querySelectorAll("[role=status] [id]")].map(({ id }) => id);

test("an agent who takes no chats is told that an AI agent does, until they close the notice", async () => {
  await openWorkspace();
  await stopAccepting();
  const screen = await renderAlerts();
  const notice = screen.getByText("You're not accepting chats. AI Agent is answering customers.");
  await expect.element(notice).toBeVisible();
  await screen.getByRole("button", { name: "Close alert" }).click();
  await expect.element(notice).not.toBeInTheDocument();

  // A newly mounted bar must leave the notice out too, so the closing can't be kept in the state
  // of the first one alone.
  const later = await renderAlerts();
  await expect.element(later.getByRole("status")).not.toBeInTheDocument();
});

test("the frame learns that the alerts have gone with the bar", async () => {
  await openWorkspace();
  const onVisibilityChange = vi.fn();
  const screen = await renderScreen(<RankedAlerts connectionAlerts={[]} onVisibilityChange={onVisibilityChange} />);
  // False is also reported while no alert is shown yet. Without waiting for true first, the last
  // check could pass without the unmount having reported anything.
  await expect.poll(() => onVisibilityChange.mock.lastCall).toEqual([true]);
  await screen.unmount();
  expect(onVisibilityChange).toHaveBeenLastCalledWith(false);
});

test("an administrator turns on an AI agent, and a refused try can be repeated", async () => {
  await openWorkspace();
  await stopAccepting();
  await disableAiAgents();
  // Refuses a single request, so that the second click goes through. It is set after the agents
  // are disabled, because that updates their status as well and could use up the one fault.
  await sandbox.setFaults({ fail: [{ match: "update-status", status: 400, times: 1 }] });
  const screen = await renderAlerts();
  const turnOn = screen.getByRole("button", { name: "Turn on AI Agent" });
  await turnOn.click();
  // The refusal leaves the button in place, so the same locator can be clicked again.
  await expect.element(screen.getByText("Couldn't turn on AI Agent.")).toBeVisible();
  await turnOn.click();
  await expect.element(screen.getByText("AI Agent turned on.")).toBeVisible();
  await expect.element(turnOn).not.toBeInTheDocument();
});

test("an agent who can't turn on AI agents starts accepting chats", async () => {
  await openWorkspace();
  await disableAiAgents();
  // The agents had to be disabled before this, with the account that may do so. From here on
  // requests are made as the agent, the cleared cache drops what was loaded for the first account,
  // and `stopAccepting` then applies to the agent.
  tokenStorage().saveTokens(await sandbox.signIn(Teammate.Agent));
  queryClient().clear();
  await stopAccepting();
  const screen = await renderAlerts();
  const start = screen.getByRole("button", { name: "Start accepting chats" });
  await start.click();
  await expect.element(start).not.toBeInTheDocument();
});

// The third value is the one id in which the two lists differ. It takes second place, after
// `email-forwarding`: with no channel that is `no-channels`, and with Telegram it is
// `ai-finish-onboarding`.
test.each([
  ["no channel", [], "no-channels"],
  ["Telegram alone", ["telegram"], "ai-finish-onboarding"],
])("asks for what a workspace with %s still lacks, the most important first", async (_, channels, missing) => {
  await openWorkspace({ environment: "labs", workspace: "new" });
  for (const channel of channels) await sandbox.connectChannel(channel);
  await unwrap(onboardingClient().updateConfiguration({ channels: { email: true } }));
  await renderAlerts();
  await expect
    .poll(getIds)
    .toEqual(["email-forwarding", missing, "business-domain", "ticket-rules", "invite-teammates"]);
});

test("stops asking for ticket rules once a colleague has made the first, and the user comes back", async () => {
  await openWorkspace({ environment: "labs", workspace: "new" });
  await unwrap(onboardingClient().updateConfiguration({ channels: { email: true } }));
  await renderAlerts();
  // The five include `ticket-rules`, as in the test above. Seeing them all first proves that the
  // alert was there before it went.
  await expect.poll(getIds).toHaveLength(5);
  // A request still under way could finish later and overwrite the age that is set below.
  await expect.poll(() => queryClient().isFetching()).toBe(0);
  const rules = createRecordRequests<Record<string, string>>(createFernholtClient("rules"));
  await unwrap(rules.create({ name: "Invoices", subjectContains: "invoice", tagID: "" }));
  // The rule was created behind the back of the cache, which still holds the old list. Dating that
  // list back by two minutes makes it old enough to be fetched again when the user returns.
  findQuery(ticketRules.list.key)?.setState({ dataUpdatedAt: Date.now() - 2 * MS_PER_MINUTE });
  // Sent on the document, the event reaches listeners on the window only because it bubbles.
  document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
  await expect.poll(getIds).toEqual(["email-forwarding", "no-channels", "business-domain", "invite-teammates"]);
});

test("an action isn't offered on the page that it leads to", async () => {
  await openWorkspace();
  await stopAccepting();
  // Rendered without `renderAlerts`, which would hide the very offer that this test needs. The
  // text must stay on this page while its button goes.
  const screen = await renderScreen(<RankedAlerts connectionAlerts={[]} onVisibilityChange={() => {}} />, {
    at: SettingsPaths.NOTIFICATIONS,
  });
  await expect.element(screen.getByText("Turn on notifications to know about new messages at once.")).toBeVisible();
  await expect.element(screen.getByRole("button", { name: "Turn on notifications" })).not.toBeInTheDocument();
});

// The empty action in the second row means that the agent is offered nothing to press.
test.each([
  [Teammate.Owner, "Reconnect to continue messaging.", "Go to settings"],
  [Teammate.Agent, "Admin was notified to reconnect it.", ""],
])("tells %s of a broken channel: %s", async (as, text, action) => {
  await openWorkspace({ as });
  await sandbox.failChannel("whatsapp");
  const screen = await renderAlerts();
  await expect.element(screen.getByText(text)).toBeVisible();
  // The content comes before the navigation in the document, so the first button is the alert's
  // own action if it has one. With no button at all the text falls back to an empty string.
  expect(screen.getByRole("status").getByRole("button").elements()[0]?.textContent ?? "").toBe(action);
});

test("after the move from the legacy products, asks for the channels first, then for the new store application", async () => {
  await openWorkspace({ workspace: "moved", hours_ago: 30 });
  const screen = await renderAlerts();
  const close = screen.getByRole("button", { name: "Close alert" });
  await expect.element(screen.getByText(/^Connect your channels again/)).toBeVisible();
  // Closing an alert lets the next in rank move up, and after the second one none is left.
  await close.click();
  await expect.element(screen.getByText(/^Install our new Shopify app/)).toBeVisible();
  await close.click();
  await expect.element(screen.getByRole("status")).not.toBeInTheDocument();
});

test("asks to reconnect each store whose connection has expired, and to replace the legacy application", async () => {
  await openWorkspace();
  const { accounts } = await externalAccountsQuery.ensure();
  const store = accounts.find(({ platform }) => platform === "shopify");
  if (!store) throw new Error("The sample workspace has a store");
  // A second store copied from the first. It needs a `uuid` of its own to be told apart, and its
  // application name and reference are what differs for the legacy case.
  const legacy = { ...store, uuid: "legacy", platform_app_name: "quintaro", external_reference: "old-shop" };
  // Replaces the accounts in the cache before the render, so that the expired store and the legacy
  // one are both due at once.
  externalAccountsQuery.set(undefined, {
    accounts: [
      { ...store, expired_at: "2026-12-01T00:00:00Z" },
      { ...legacy, summary: { primary_domain: "old.example" } },
    ],
  });
  const screen = await renderAlerts();
  await expect.element(screen.getByText(/Shopify connection expired for your store/)).toBeVisible();
  // This alert waits behind the expired connection: it is rendered but not on show, so the check
  // asks for its presence and not for its visibility.
  await expect.element(screen.getByText("old.example")).toBeInTheDocument();
  await screen.getByRole("button", { name: "Close alert" }).click();
  await expect.element(screen.getByText(/Shopify connection expired/)).not.toBeInTheDocument();
});

test("tells of teams in which an AI agent gets no chats, until there is another one", async () => {
  await openWorkspace();
  const [agent] = await unwrap(aiAgentsClient().list());
  // Switches one team to manual routing, then clears the cache so that the next render reads the
  // properties of the groups afresh.
  const leaveToTeam = async (group_id: number) => {
    const properties = { [PropertyNamespace.Chats]: { [GroupChatsPropertyName.MANUAL_ROUTING]: 1 } };
    await unwrap(propertiesClient().updateGroup({ group_id, properties }));
    queryClient().clear();
  };
  // The test needs an agent with two teams: closing the notice about the first must not silence it
  // for the second.
  const [first = 0, second = 0] = agent?.teams ?? [];
  await leaveToTeam(first);
  const message = "Your AI Agent can't receive chats in teams with manual chat assignment.";
  const screen = await renderAlerts();
  await expect.element(screen.getByText(message)).toBeVisible();
  await screen.getByRole("button", { name: "Close alert" }).click();
  await expect.element(screen.getByText(message)).not.toBeInTheDocument();
  // With the first bar gone, the notice found at the end can only come from the new render.
  await screen.unmount();
  await leaveToTeam(second);
  await expect.element((await renderAlerts()).getByText(message)).toBeVisible();
});
