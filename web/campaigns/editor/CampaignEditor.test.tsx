/*
 * Drives the campaign editor in a browser against a sandbox backend. A test opens an add or edit
 * address, works through accessible roles as a user would, and often ends by reading the stored
 * greeting to see what was really saved. Leaving the editor is observed through a catch-all route
 * that prints the address. Faults and delays set on the sandbox make failures and overlapping
 * clicks reproducible.
 */
import { useLocation } from "react-router";
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { greetingsClient } from "@/services/configuration/greetings/greetings.instance";
import { greetingsQuery } from "@/services/configuration/greetings/greetings.list";
import type { NewGreeting } from "@/services/configuration/greetings/greetings.types";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as campaigns from "../campaigns.route";
import { toCampaign, toGreetingPayload } from "../model/greeting-serialization";
import * as add from "./add-campaign.route";
import * as edit from "./edit-campaign.route";

/**
 * Printing the hash as well lets a test check which campaign a list address points to, as in
 * "custom#11".
 */
function Elsewhere() {
  const { pathname, hash } = useLocation();
  return <p>At {pathname + hash}</p>;
}

/**
 * List addresses such as "ongoing" match neither child route, so they end in the catch-all and the
 * real lists are not rendered.
 */
const routes = [
  routeOf("/customers/campaigns", campaigns, [routeOf("add", add), routeOf("edit/:id", edit)]),
  { path: "*", Component: Elsewhere },
];

async function open(path: string) {
  const screen = await renderScreen(routes, { at: `/customers/campaigns/${path}` });
  // A string has to match the whole name, so "Edit" doesn't also find "Edit conditions"; a pattern
  // is used where only part of the name is known.
  const button = (name: string | RegExp) => screen.getByRole("button", { name, exact: true });
  return {
    screen,
    button,
    async choose(picker: string, option: string | RegExp) {
      await screen.getByRole("combobox", { name: picker }).click();
      await screen.getByRole("option", { name: option }).click();
    },
    expectAt: (path: string) => expect.element(screen.getByText(`At /customers/campaigns/${path}`)).toBeVisible(),
  };
}

/**
 * Reads through the client instead of the cached list query, so that assertions see what the
 * backend holds.
 */
const getStored = (id: number) => unwrap(greetingsClient().get(id));
/**
 * Counts logged requests whether they succeeded or failed.
 */
const countRequests = async (action: string) =>
  (await sandbox.getLog()).filter(({ name }) => name.endsWith(action)).length;

test.each([1, 2, 4, 5, 6, 7, 8])("publishing sample campaign %i untouched only activates it", async (id) => {
  await openWorkspace();
  const before = await getStored(id);
  const { button, expectAt } = await open(`edit/${id}`);
  await button("Publish").click();
  // Sample 7 lands in the scheduled list once it is active, the others in the ongoing one.
  await expectAt(id === 7 ? "scheduled" : "ongoing");
  const after = await getStored(id);
  expect(after).toMatchObject({ active: true, properties: before.properties });
  expect(after.rich_message).toEqual(before.rich_message);
  expect(after.rules).toHaveLength(before.rules.length);
  // Above, only the number of rules is compared. Here both versions take the same way through the
  // model and back, which shows that they mean the same even if a rule was written differently.
  expect(toGreetingPayload(toCampaign(after), false)).toEqual(toGreetingPayload(toCampaign(before), false));
});

test("Enter never publishes, and a failed save keeps the input, the guard and a second try", async () => {
  await openWorkspace();
  const { screen, button, choose, expectAt } = await open("add");
  await screen.getByRole("textbox", { name: "Message" }).fill("Need a fern?");
  await choose("Pages", "Show on specific pages");
  await expect.element(button("Publish")).toBeDisabled();
  await screen.getByRole("textbox", { name: "Page URL contains" }).click();
  // The first Enter takes over the page, the second meets an empty field. Had either one
  // published, the request count at the end would be higher.
  await userEvent.keyboard("/ferns{Enter}{Enter}");

  // Only the first creation fails, and it takes half a second, which leaves time to try to leave
  // while the request is still running.
  await sandbox.setFaults({ delay_ms: 500, fail: [{ match: "create_greeting", status: 500, times: 1 }] });
  await button("Publish").click();
  await screen.getByRole("link", { name: "Back to campaigns" }).click();
  await button("Stay here").click();
  await expect.element(screen.getByText("Failed to create campaign")).toBeVisible();
  // The second attempt to leave comes after the failure: the guard has to hold then, too.
  await screen.getByRole("link", { name: "Back to campaigns" }).click();
  await button("Stay here").click();

  // Replaces the faults by a mere delay, so that the second click of the double click arrives
  // while the first save is pending.
  await sandbox.setFaults({ delay_ms: 300 });
  await button("Publish").dblClick();
  await expectAt("ongoing");
  // One failed request and one successful one; the double click added no third.
  expect(await countRequests("create_greeting")).toBe(2);
  expect(await getStored(11)).toMatchObject({
    rules: [{ value: "13" }, { type: "url_current", value: "/ferns" }],
    properties: { "greeting-message_text": "Need a fern?", trigger_when_offline: "1" },
  });
});

test("a click on a button, a condition or an operator leads on to its text", async () => {
  const { screen, button, choose } = await open("edit/2");
  const focused = (name: string) => expect.element(screen.getByRole("textbox", { name, exact: true })).toHaveFocus();
  await button("Ask a question").click();
  await focused("Button text");
  // Typing without a click shows that the field has the focus, and that its old text is selected:
  // the button ends up as "Ask us", with nothing left of "Ask a question".
  await userEvent.keyboard("Ask us");
  await expect.element(button("Ask us")).toBeVisible();
  await choose("Button type", /^Open link/);
  await focused("Website URL");
  await button("Done").click();
  await button(/^Time on page/).click();
  // Here, too, the number is typed straight away and has to replace the old one, not extend it.
  await userEvent.keyboard("25");
  await expect.element(screen.getByRole("spinbutton", { name: "Time on page in seconds" })).toHaveValue("25");
  await button(/^Current page URL/).click();
  await choose("URL operator", "Page URL is not");
  await focused("Page URL is not");
  await button(/^Or page URL/).click();
  await focused("Page URL doesn't contain");
  await button("Add condition").click();
  await screen.getByRole("menuitem", { name: "Custom variable" }).click();
  await focused("Variable name");
  await choose("Operator", "contains");
  await focused("Variable value");
  await button("Add condition").click();
  await screen.getByRole("menuitem", { name: "Page views on specific URLs" }).click();
  await focused("URL of page 1");
  await button("Add condition").click();
  await screen.getByRole("menuitem", { name: "Number of viewed pages" }).click();
  await userEvent.keyboard("7");
  await expect.element(screen.getByRole("spinbutton", { name: "Number of viewed pages" })).toHaveValue("7");
});

test("with any of the conditions, the page URL still has to match, and stands behind them", async () => {
  const { screen, button, choose } = await open("edit/2");
  await button("Edit conditions").click();
  for (const name of ["Customer's browsing time", "Number of viewed pages"]) {
    await button("Add condition").click();
    await screen.getByRole("menuitem", { name }).click();
  }
  await choose("Conditions that must match", "any");
  // The pattern checks the order as well as the words: "or" stands between the two added
  // conditions, and "and" comes only before the page URL.
  await expect
    .element(screen.getByRole("dialog"))
    .toHaveTextContent(/Browsing time.*or.*Number of viewed pages.*and.*Current page URL/);
});

test("a page that is still being typed counts, and one press publishes it", async () => {
  const { screen, button, choose, expectAt } = await open("add");
  await choose("Pages", "Show on specific pages");
  await expect.element(screen.getByRole("textbox", { name: "Page URL contains" })).toHaveFocus();
  // No Enter follows, so the page exists only as text in the field, and that has to be enough to
  // enable Publish.
  await userEvent.keyboard("/fern");
  await expect.element(button("Publish")).toBeEnabled();
  // Continues the same text to "/ferns /moss". The space separates two pages, which are stored as
  // two rules.
  await userEvent.keyboard("s /moss");
  // The click also takes the focus away from the field, yet a single one has to publish.
  await button("Publish").click();
  await expectAt("ongoing");
  const { rules } = await getStored(11);
  expect(rules.filter(({ type }) => type === "url_current").map(({ value }) => value)).toEqual(["/ferns", "/moss"]);
});

test("URLs pasted beyond the limit can be removed again", async () => {
  const { screen, button, choose } = await open("add");
  await choose("Pages", "Show on specific pages");
  const field = screen.getByRole("textbox", { name: "Page URL contains" });
  // Makes /page-0 to /page-30, which is 31 URLs and one more than the limit.
  await field.fill(Array.from({ length: 31 }, (_, page) => `/page-${page}`).join(" "));
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Too many URLs: this campaign has room for 30")).toBeVisible();
  await button(/^Remove.*page-30/).click();
  // With page-30 gone exactly 30 are left: that is valid, so Publish is enabled, but full, so the
  // field takes no more.
  await expect.element(button("Publish")).toBeEnabled();
  await expect.element(field).toBeDisabled();
});

test("the editor opens on a colleague's change, and the conditions reach it only on Save", async () => {
  await openWorkspace();
  // Fills the cache before the colleague's change, so the editor would show the old name if it
  // relied on the cached list.
  await greetingsQuery.ensure();
  await unwrap(greetingsClient().update(1, { name: "Renamed meanwhile" }));
  const { screen, button, expectAt } = await open("edit/1");
  await button("First time visitors").click();
  // Save stays disabled as long as the panel holds no change.
  await expect.element(button("Save")).toBeDisabled();
  await screen.getByRole("radio", { name: "Returning visitors" }).click();
  await button("Discard condition changes").click();

  // The button bears its old name again, which shows that the discarded choice never reached the
  // campaign.
  await button("First time visitors").click();
  await screen.getByRole("radio", { name: "Once per user" }).click();
  await button("Add condition").click();
  await screen.getByRole("menuitem", { name: "Custom variable" }).click();
  await screen.getByRole("textbox", { name: "Variable name" }).fill("Plan");
  // A variable with a name but no value is incomplete, and that blocks Save although there are
  // changes now.
  await expect.element(screen.getByText("Value cannot be empty")).toBeVisible();
  await expect.element(button("Save")).toBeDisabled();
  await screen.getByRole("textbox", { name: "Variable value" }).fill("GOLD");
  await button("Save").click();
  await button("Publish").click();
  await expectAt("ongoing");
  // The colleague's name survives the save, the visitor rule is still the one for first visits,
  // and "Plan" and "GOLD" are stored in lower case.
  expect(await getStored(1)).toMatchObject({
    name: "Renamed meanwhile",
    type: "announcement",
    rules: [{ type: "visits_number", value: "1" }, { type: "visit_time_site" }, { session_field: { plan: "gold" } }],
  });
});

// The two samples keep their text in different places, one in a property and one in a card's
// title, so the conflict is tested for both kinds of message.
test.each<[number, string, Partial<NewGreeting>]>([
  [1, "Message", { properties: { "greeting-message_text": "Theirs" } }],
  [8, "Title", { rich_message: { template_id: "cards", elements: [{ title: "Theirs" }] } }],
])("in campaign %i, a colleague's message is replaced only once the user knows of it", async (id, field, theirs) => {
  await openWorkspace();
  const { screen, button, expectAt } = await open(`edit/${id}`);
  await screen.getByRole("textbox", { name: field, exact: true }).fill("Mine");
  // The order matters: the colleague's update comes after the editor has loaded and the user has
  // typed, so the editor works from an outdated message.
  await unwrap(greetingsClient().update(id, theirs));
  await button("Publish").click();
  await expect.element(screen.getByText("This has been changed meanwhile.")).toBeVisible();
  // The first press must only warn and leave the colleague's text in place. The second, made with
  // the warning in view, overwrites it.
  expect(JSON.stringify(await getStored(id))).toContain("Theirs");
  await button("Publish").click();
  await expectAt("ongoing");
  expect(JSON.stringify(await getStored(id))).toContain("Mine");
});

test("a page that a campaign no longer names is gone once it is saved", async () => {
  await openWorkspace();
  const { screen, button, expectAt } = await open("edit/2");
  await screen.getByRole("textbox", { name: "Page URL contains" }).click();
  await userEvent.keyboard("/ferns{Enter}");
  await button(/^Remove.*olive-tree/).click();
  await button("Publish").click();
  await expectAt("ongoing");
  const { rules } = await getStored(2);
  // Compares the whole list of page rules, so a leftover rule for the removed page would fail the
  // test as surely as a missing new one.
  expect(rules.filter(({ type }) => type === "url_current").map(({ value }) => value)).toEqual(["/ferns"]);
});

test("a card gets an uploaded image, a subtitle, a button, a name and a last day", async () => {
  await openWorkspace();
  const { screen, button, choose } = await open("edit/8");
  async function addElement(name: string) {
    await button("Add element").click();
    await screen.getByRole("menuitem", { name }).click();
  }
  await screen.getByRole("textbox", { name: "Subtitle" }).hover();
  // The sample already has a subtitle; it has to go before the menu can be used to add one.
  await button("Remove subtitle").click();
  await addElement("Add subtitle");
  await expect.element(screen.getByRole("textbox", { name: "Subtitle" })).toHaveFocus();
  await userEvent.keyboard("From ten plants");

  await addElement("Add button");
  await choose("Button type", /Open link/);
  // A link button without an address is reported as incorrect until the URL is filled in.
  await expect.element(button("Incorrect data")).toBeVisible();
  await screen.getByRole("textbox", { name: "Website URL" }).fill("shop.example/office");
  await button("Done").click();

  await addElement("Add image");
  const input = screen.getByRole("group", { name: "Upload image" });
  await expect.element(input).toBeVisible();
  // The upload needs the file input itself, which is looked up inside the labelled group.
  await userEvent.upload(
    input.element().querySelector("input") as Element,
    new File(["x"], "a.png", { type: "image/png" }),
  );
  await screen.getByRole("textbox", { name: "Alternative text" }).fill("An office");
  await button("Done").click();

  // This button shows the campaign's name, and a click turns it into the name field.
  await button("Call us about large orders").click();
  await screen.getByRole("textbox", { name: "Campaign name" }).fill("plant doctor");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("A campaign with this name already exists")).toBeVisible();
  // The spaces around the name are cut off: it is shown and stored as "Offices".
  await screen.getByRole("textbox", { name: "Campaign name" }).fill(" Offices ");
  await userEvent.keyboard("{Enter}");
  await expect.element(button("Offices")).toBeVisible();
  // The name has a pencil of its own.
  await expect.element(button("Edit")).not.toBeInTheDocument();

  await button("Schedule").click();
  await screen.getByText("End date").click();
  // Each first click begins a new period, and a single day is one, too.
  for (const _ of [1, 2, 3]) await button(/^Today/).click();
  // Searches within the dialog, because the button that opened it is called "Schedule" as well.
  await screen.getByRole("dialog").getByRole("button", { name: "Schedule" }).click();
  await button("Publish").click();
  await expect.element(screen.getByText("Campaign updated")).toBeVisible();
  const stored = await getStored(8);
  expect(stored.name).toBe("Offices");
  // The last day counts in full, so the stored end is its final millisecond in local time.
  expect(Date.parse(stored.active_until ?? "")).toBe(new Date().setHours(23, 59, 59, 999));
  expect(stored.rich_message?.elements[0]).toMatchObject({
    subtitle: "From ten plants",
    image: { url: expect.stringContaining("a.png"), alternative_text: "An office" },
    buttons: [{ type: "phone" }, { postback_id: "button_1", type: "url", value: "https://shop.example/office" }],
  });
});

test("visitors copy the code that they read, also once the button says something else", async () => {
  await openWorkspace();
  const { screen, button } = await open("edit/6");
  await button("BLOOM10").click();
  const value = screen.getByRole("textbox", { name: "Value to copy" });
  // The rows build on each other. "SPRING15 " looks like a code and becomes the value without its
  // trailing space; the later texts, including Japanese and capitals with a space, are no codes
  // and must leave the value alone.
  for (const [text, code] of [
    ["SPRING15 ", "SPRING15"],
    ["Copy your code", "SPRING15"],
    ["コードをコピー", "SPRING15"],
    ["PRESS HERE", "SPRING15"],
  ] as const) {
    // Leaves the text field and enters it again, so each row is an edit of its own.
    await value.click();
    await screen.getByRole("textbox", { name: "Button text" }).click();
    await userEvent.keyboard(text);
    await expect.element(value).toHaveValue(code);
  }
});

test("a campaign without an end keeps its start when that is clicked again", async () => {
  const { screen, button } = await open("add");
  await button("Schedule").click();
  // With an end date, the second click would complete a one-day period. Without one it must
  // neither clear the start nor add an end, so the label still begins with "From".
  for (const _ of [1, 2]) await button(/^Today/).click();
  await screen.getByRole("dialog").getByRole("button", { name: "Schedule" }).click();
  await expect.element(button(/^From /)).toBeVisible();
});

test("in labs a new campaign is published in the chosen team, under the name that replaces the suggested one", async () => {
  await openWorkspace({ environment: "labs" });
  const { screen, button, expectAt } = await open("add");
  await button("New recurring campaign").click();
  // Typed right after the click, so the suggested name has to be selected for "Ferns" to replace
  // it.
  await userEvent.keyboard("Ferns{Enter}");
  await button("Publish in").click();
  await screen.getByRole("menuitem", { name: /Sales/ }).click();
  await expectAt("custom#11");
  // The stored group is that of the team picked in the menu, not a default left in the form.
  expect(await getStored(11)).toMatchObject({ group: 1, name: "Ferns" });
});

test("an agent publishes in their own team, and can't open another team's campaign", async () => {
  await openWorkspace({ as: Teammate.Agent, environment: "labs" });
  // The address asks for group 2, but the agent's campaign is expected in group 1.
  const { button, expectAt, screen } = await open("add?groupId=2");
  await button("Publish").click();
  await expectAt("custom#11");
  expect((await getStored(11)).group).toBe(1);
  // Removes the first editor, so that the next one is opened on its own.
  await screen.unmount();
  await (await open("edit/4")).expectAt("custom");
});

test.each(["9", "99"])("campaign %s, read-only or unknown, leads to the error page", async (id) => {
  const { screen } = await open(`edit/${id}`);
  // Accepts either button of the error page and takes the first, since both may be there.
  await expect.element(screen.getByRole("button", { name: /Reload|Go to/ }).first()).toBeVisible();
  // Asks without waiting, which is fine because the error page is already visible by now.
  expect(screen.getByRole("button", { name: "Publish" }).query()).toBeNull();
});
