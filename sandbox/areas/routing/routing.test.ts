/*
 * Checks where chats go and how channel rules are stored. The routing cases call the function
 * directly on the sample workspace, while the last test goes through the endpoints of each
 * messaging channel.
 */
import { expect, test } from "vitest";
import { MESSAGING_ROUTING_CHANNELS } from "@/services/channel-routing/channel-routing.types";
import { toRuleAssets } from "@/services/channel-routing/rule-assets";
import { createSandbox } from "../../app";
import { startSandbox } from "../../testing/start-sandbox";
import { Agent, DOMAIN, Team } from "../team/sample";
import { routeChat } from "./route-chat";

/**
 * Shared by the routing tests, which only read it.
 */
const { workspace } = createSandbox().backend;

// Capitals and a trailing slash don't matter, but an exact address with "/done" added no longer
// matches. The last row fits two rules, and the earlier one wins.
test.each([
  [`https://${DOMAIN}/`, undefined, Team.General],
  [`https://${DOMAIN}/Returns?step=1`, undefined, Team.Orders],
  [`http://${DOMAIN}/checkout/payment/`, undefined, null],
  [`https://${DOMAIN}/checkout/payment/done`, undefined, Team.General],
  [`https://business.${DOMAIN}/care`, "SE", Team.Sales],
  [`https://business.${DOMAIN}/care`, "US", Team.PlantCare],
  [`https://business.${DOMAIN}/orders`, "SE", Team.Orders],
])("a visitor on %s from %s goes to team %s", (url, countryCode, teamId) => {
  expect(routeChat(workspace, { channel: "website-widget", url, countryCode })).toBe(teamId);
});

test("a rule whose team is gone leaves the chat to the fallback team", () => {
  // A changed copy, so the shared workspace keeps its Orders team.
  const changed = {
    ...workspace,
    teams: workspace.teams.filter(({ id }) => id !== Team.Orders),
    licenseProperties: { chats: { default_group_id: Team.Sales } },
  };
  // The rule still matches but its team is missing, so the default team is used.
  expect(routeChat(changed, { channel: "website-widget", url: `https://${DOMAIN}/returns` })).toBe(Team.Sales);
});

test("every channel stores its rules, and refuses a taken name, a taken asset and a plain agent", async () => {
  const { call, signIn } = await startSandbox();
  const [token, agentToken] = [await signIn(), await signIn(Agent.Aisha)];
  for (const channel of MESSAGING_ROUTING_CHANNELS) {
    const path = `/services/${channel}/routing-rules`;
    const rule = (name: string, assetId: string) => ({
      name,
      group_id: Team.Sales,
      ...toRuleAssets(channel, [assetId]),
    });
    // Comes first to show that a refused request stores nothing: had it been kept, the same rule
    // below would meet a taken name.
    expect((await call(path, rule("VIP", "1"), { token: agentToken })).status).toBe(403);
    expect((await call(path, rule("VIP", "1"), { token })).body).toEqual({
      id: expect.any(Number),
      ...rule("VIP", "1"),
    });
    // Each of the two refusals repeats only one thing, the name here and the asset next, so each
    // status has a single cause.
    expect((await call(path, rule("VIP", "2"), { token })).status).toBe(409);
    expect((await call(path, rule("Other", "1"), { token })).status).toBe(422);
  }
});
