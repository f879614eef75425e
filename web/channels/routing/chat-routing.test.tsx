/*
 * Drives the chat routing screens in a browser against a sandbox backend, from the rule lists to
 * the editors. Each test opens a path with `open` and works through the helpers that it returns.
 * Failures are injected with `fail`, and a teammate's changes are made by calling the API clients
 * directly, so that the screen holds older data than the server. Most assertions poll, while URLs,
 * payloads and events are compared once, after a step that has waited for the screen.
 */
import { omit } from "es-toolkit";
import { expect, test } from "vitest";
import { getConfig } from "@/foundation/config/config.instance";
import { whatsAppRouting } from "@/services/channel-routing/channel-routing";
import { createChannelRoutingApi } from "@/services/channel-routing/channel-routing.instance";
import { AutoAccessApi } from "@/services/configuration/auto-access/auto-access.instance";
import { autoAccessRulesQuery } from "@/services/configuration/auto-access/auto-access.list";
import { orderRulesByNextId } from "@/services/configuration/auto-access/rule-order";
import { groupsClient } from "@/services/configuration/groups/groups.instance";
import { smsPhoneNumbersQuery } from "@/services/sms/phone-numbers/phone-numbers.list";
import { holdRequests } from "@/testing/hold-requests";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as layout from "./chat-routing.route";
import * as channelEditor from "./messaging/editor.route";
import * as channelRules from "./messaging/rules.route";
import * as websiteEditor from "./website/editor.route";
import * as legacyRules from "./website/legacy-rules.route";
import * as websiteRules from "./website/rules.route";

const BASE = "/settings/routing/chat-routing";

/**
 * A static segment outranks a parameter, so `website-widget` gets its own screens and the
 * messaging channels share the `:channel` pair.
 */
const routes = [
  routeOf(BASE, layout, [
    routeOf("", legacyRules),
    routeOf("website-widget", websiteRules),
    routeOf("website-widget/:id", websiteEditor),
    routeOf(":channel", channelRules),
    routeOf(":channel/:id", channelEditor),
  ]),
];

async function open(path: string) {
  const screen = await renderScreen(routes, { at: BASE + path });
  // Exact, because "Actions for Care guides" would otherwise also match the button of "Care guides
  // (Copy)".
  const button = (name: string) => screen.getByRole("button", { name, exact: true });
  return {
    screen,
    button,
    name: screen.getByLabelText("Rule name"),
    // Takes the first match, since a text may stand in several places and a locator with more than
    // one match fails.
    sees: (text: string) => expect.element(screen.getByText(text).first()).toBeVisible(),
    // Index 0 is the header row, so `row(1)` is the rule at the top.
    row: (index: number) => screen.getByRole("row").nth(index),
    async choose(rule: string, action: string) {
      await button(`Actions for ${rule}`).click();
      await screen.getByRole("menuitem", { name: action }).click();
    },
    async pick(name: string, option: string) {
      await screen.getByRole("combobox", { name }).click();
      await screen.getByRole("option", { name: option }).click();
    },
  };
}

/**
 * `times` counts requests and not clicks. Where a change is repeated by itself, a failure that the
 * user gets to see takes two.
 */
const fail = (match: string, times = 1) => sandbox.setFaults({ fail: [{ match, status: 500, times }] });

test("website rules are moved, duplicated and deleted; a failure offers one retry", async () => {
  const { screen, button, row, choose, sees } = await open("");
  // Each change is repeated once by itself.
  await fail("update_auto_access", 2);
  // Both attempts of the move fail, which brings up the button; the click on it sends the third
  // request, which succeeds.
  await choose("Care guides", "Move to top");
  await button("Retry").click();
  await expect.element(row(1)).toHaveTextContent("Care guides");

  await choose("Care guides", "Duplicate");
  await expect.element(row(5)).toHaveTextContent("Care guides (Copy)");
  await choose("Care guides", "Delete");
  await button("Delete rule").click();
  await expect.element(row(1)).toHaveTextContent("No chat while paying");

  // Two attempts for the move and two for its retry, so the retry fails visibly as well.
  await fail("update_auto_access", 4);
  await choose("No chat while paying", "Move to bottom");
  await button("Retry").click();
  // Three requests from the first move and four from this one make seven. The wait ensures that
  // the retry's attempts are over before the message is checked.
  await expect.poll(async () => (await sandbox.getPayloads("update_auto_access")).length).toBe(7);
  await sees("Couldn't move the rule.");
  // The second failure offers no further retry.
  await expect.element(button("Retry")).not.toBeInTheDocument();
  expect(screen.getUrl()).toBe(`${BASE}/website-widget`);
});

// The list on screen still has "No chat while paying" at the top when the move is chosen. Placing
// the rule before that one would land it second, behind the teammate's.
test("a rule moves before one that a teammate has put first meanwhile", async () => {
  const { row, choose } = await open("");
  await expect.element(row(4)).toHaveTextContent("Care guides");
  const rules = await autoAccessRulesQuery.ensure();
  const find = (name: string) => rules.find(({ description }) => description === name)?.id ?? "";
  // Goes to the server past the screen, whose list keeps the former order.
  await AutoAccessApi().reorder({ id: find("Orders and returns"), next_id: find("No chat while paying") });
  await choose("Care guides", "Move to top");
  await expect.element(row(1)).toHaveTextContent("Care guides");
  await expect.element(row(2)).toHaveTextContent("Orders and returns");
});

// The picker returns to "General" after the failure, yet the retry still sends "Plant care", the
// team that was chosen.
test("a fallback team that can't be saved is put back", async () => {
  const { screen, button, pick, sees } = await open("/whatsapp");
  const picker = screen.getByRole("combobox", { name: "Fallback team" });
  await expect.element(picker).toHaveTextContent("General");
  // One failure is enough here, as this save isn't repeated by itself.
  await fail("routing-settings");
  await pick("Fallback team", "Plant care");
  await sees("Couldn't change the fallback team.");
  await expect.element(picker).toHaveTextContent("General");
  await button("Retry").click();
  await expect.element(picker).toHaveTextContent("Plant care");
});

// Covers the time between sending a new rule and getting its answer. The request must carry the
// values from the click, and later typing must neither be lost nor create a second rule.
test("what is typed while a new rule is being created stays unsaved, and then updates that rule", async () => {
  const events = recordAnalytics();
  const { screen, button, name, sees } = await open("/website-widget/new");
  await expect.element(name).toHaveFocus();
  await button("Add condition").click();
  await screen.getByRole("menuitem", { name: "URL" }).click();
  await expect.element(screen.getByLabelText("URL 1")).toHaveFocus();
  await expect.element(button("Create rule")).toBeDisabled();
  // Hovering over the disabled button brings up the messages of the fields that block it.
  await button("Create rule").hover({ force: true });
  await sees("This field is required.");
  // The spaces and the scheme are there to be removed: the payload below expects
  // `shop.example/Sale`, with its capital letter kept.
  await screen.getByLabelText("URL 1").fill(" https://shop.example/Sale ");
  await screen.getByText("Hide website widget").click();

  // Holds the answer back, so that the name can be changed while the creation is still under way.
  const release = holdRequests(/add_auto_access/);
  await button("Create rule").click();
  await name.fill("Sale");
  await release();
  // The button's label has changed from "Create rule", which shows that the editor now has an
  // existing rule with unsaved input.
  await button("Save changes").click();

  // The row's text runs its cells together, so the position 5 stands directly before the name.
  await expect.element(screen.getByRole("row").last()).toHaveTextContent(/^5Sale.*Hide website widget/);
  // Exactly one creation, with the name as it was at the click; "Sale" reached the rule through
  // the later save.
  expect(await sandbox.getPayloads("add_auto_access")).toEqual([
    {
      description: "New rule",
      access: { groups: [-1] },
      conditions: { url: { values: [{ value: "shop.example/Sale", exact_match: false }] } },
    },
  ]);
  // The array must match in length too, so creation and update together may report only one event.
  expect(events("chatRoutingRuleSaved")).toMatchObject([{ conditions_count: 1 }]);
});

test("a channel rule keeps its input through a taken name and a failure, and the retry sends what is there now", async () => {
  await openWorkspace({ environment: "labs" });
  const { screen, button, name, pick, sees, row } = await open("/sms/new");
  await pick("SMS number 1", "+1 303 555 0142");
  await pick("Team", "Sales");
  await name.fill("Order updates");
  await button("Create rule").click();
  await sees("A rule with this name already exists.");
  // Sending the same name again would fail again, so this error offers no retry.
  await expect.element(button("Retry")).not.toBeInTheDocument();

  await name.fill("Support");
  await fail("routing-rules");
  await button("Create rule").click();
  await sees("Couldn't create the rule.");
  // Changed after the failure and before the retry, so a retry that repeated the failed request
  // would save "Support" and miss the row expected below.
  await name.fill("Support line");
  await button("Retry").click();
  await expect.element(row(2)).toHaveTextContent(/Support line\+1 303 555 0142.*Sales/);
  expect(screen.getUrl()).toBe(`${BASE}/sms`);
});

test("leaving an edited rule asks first, and an unknown rule says so", async () => {
  const { screen, button, sees } = await open("/whatsapp/1");
  await button("Remove condition").click();
  await sees("Add at least one condition.");
  await expect.element(button("Save changes")).toBeDisabled();
  // Not awaited, because the question about unsaved changes stands between this call and the new
  // page.
  void screen.router.navigate(`${BASE}/whatsapp/99`);
  await button("Discard changes").click();
  await sees("This rule doesn't exist or has been deleted");
});

// The clients leave the cache alone, as a teammate's window does.
const teammatesSmsApi = () => createChannelRoutingApi({ baseURL: getConfig().api.sms });

// Covers two ways in which the list can be out of date: the rule to be deleted is already gone,
// and the rule to be opened has a new name.
test("a website rule opens as a teammate has left it, and one that they deleted leaves the list", async () => {
  const { screen, button, name, row, choose, sees } = await open("/website-widget");
  await sees("Care guides");
  // The rules are put in the order of the list first, so `first` is "No chat while paying" and
  // `second` is "Orders and returns".
  const [first, second] = orderRulesByNextId(await autoAccessRulesQuery.ensure());
  if (!first || !second) throw new Error("The sample has too few rules");
  await AutoAccessApi().delete(first);
  await choose("No chat while paying", "Delete");
  await button("Delete rule").click();
  await expect.element(row(1)).toHaveTextContent("Orders and returns");

  // The list still shows the former name, which is why the next click looks for "Orders and
  // returns" while the editor must show "Returns".
  await AutoAccessApi().update({ ...omit(second, ["next_id"]), description: "Returns" });
  await screen.getByText("Orders and returns").click();
  await expect.element(name).toHaveValue("Returns");
});

// The user changes only the name and the teammate only the team, so a save that sent the whole
// rule as it was opened would undo the teammate's change.
test("a save keeps what a teammate has changed in the rule meanwhile", async () => {
  const { screen, button, name, sees } = await open("/website-widget");
  await screen.getByText("Orders and returns").click();
  await name.fill("Orders");
  // Looks a rule up by its name, so the call after the save has to ask for "Orders".
  const readRule = async (description: string) =>
    (await autoAccessRulesQuery.fetch()).find((rule) => rule.description === description);
  const rule = await readRule("Orders and returns");
  if (!rule) throw new Error("The sample lacks the rule");
  await AutoAccessApi().update({ ...omit(rule, ["next_id"]), access: { groups: [0] } });
  await button("Save changes").click();
  await sees("Rule saved.");
  // The name from the user and the team from the teammate are both there, and the other fields are
  // as before.
  expect(await readRule("Orders")).toEqual({ ...rule, description: "Orders", access: { groups: [0] } });
});

test("a rule that a teammate has deleted can't be saved, and keeps what has been typed", async () => {
  const { screen, button, name, sees } = await open("/website-widget");
  await screen.getByText("Orders and returns").click();
  await name.fill("Orders");
  // Read before the deletion, because the client's `delete` takes the rule itself.
  const rule = (await autoAccessRulesQuery.fetch()).find(({ description }) => description === "Orders and returns");
  if (!rule) throw new Error("The sample lacks the rule");
  await AutoAccessApi().delete(rule);
  await button("Save changes").click();
  await sees("This rule no longer exists.");
  await expect.element(name).toHaveValue("Orders");
  // The button stays enabled, so the refusal doesn't lock the form.
  await expect.element(button("Save changes")).toBeEnabled();
});

test("a number that a teammate has routed meanwhile is given up, and another can be chosen", async () => {
  await openWorkspace({ environment: "labs" });
  const { button, pick, sees, row } = await open("/sms/new");
  await pick("SMS number 1", "+1 303 555 0142");
  // The first number is the one picked above, so the teammate's rule claims the same chats.
  const [id = ""] = await smsPhoneNumbersQuery.ensure();
  await teammatesSmsApi().createRoutingRule({ name: "Theirs", group_id: 0, phone_number_ids: [id] });
  await button("Create rule").click();
  await sees("Another rule already routes these chats");
  // The number has been taken out of the form, which leaves the field empty and the button
  // disabled until another is chosen.
  await sees("This field is required.");
  await expect.element(button("Create rule")).toBeDisabled();
  await pick("SMS number 1", "+1 415 555 0163");
  await button("Create rule").click();
  // Row 3, because the sample's own rule and the teammate's come before it.
  await expect.element(row(3)).toHaveTextContent("+1 415 555 0163");
});

test("a rule whose team has been deleted says so, and can't be saved until it has another", async () => {
  const { button, name, pick, sees } = await open("/whatsapp");
  // Waits for the list, so that the rule is in the cache when `read` looks for it.
  await sees("Route to");
  const id = whatsAppRouting.ruleQuery.read("1")?.group_id ?? 0;
  await groupsClient().delete({ id });
  await sees("Deleted team");
  await button("Edit rule").click();
  // An edit of its own, so that the disabled button below can't be put down to an unchanged form.
  await name.fill("Main number");
  await sees("This team has been deleted.");
  await expect.element(button("Save changes")).toBeDisabled();
  await pick("Team", "Plant care");
  await button("Save changes").click();
  await sees("Rule saved.");
});

// Opening an editor's address leads to the website widget's list, which has none of the controls
// that change rules.
test("a plain agent gets read-only lists in place of the editors", async () => {
  await openWorkspace({ as: Teammate.Agent });
  const { screen, button, sees } = await open("/whatsapp/new");
  await sees("only admins can change them");
  await sees("Care guides");
  expect(screen.getUrl()).toBe(`${BASE}/website-widget`);
  // `all` doesn't wait for elements to appear, so the checks above must first have seen the list
  // on screen.
  expect([
    ...button("Edit rule").all(),
    ...button("Drag to change priority").all(),
    ...screen.getByText("New rule").all(),
  ]).toEqual([]);
});
