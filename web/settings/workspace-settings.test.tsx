/*
 * Runs the settings pages in a browser against a sandbox backend, and checks both what a teammate
 * sees and what was sent or stored. A test may first choose the teammate or environment with
 * `openWorkspace`, then opens a page by its path under `/settings`. Faults are set just before the
 * request they should hit, and many tests then repeat the action to show that nothing was lost or
 * sent twice. A colleague's edits are imitated by calling the API client directly while a form is
 * open.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import * as flagGuard from "@/routing/flag-guard/flag-guard.route";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { organizationsClient } from "@/services/accounts/organizations/organizations.instance";
import { samlConfigurationQuery } from "@/services/accounts/organizations/organizations.saml";
import { notificationService } from "@/services/notifications/notification-service";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as availability from "./chats/chat-availability.route";
import * as timeout from "./chats/chat-timeout.route";
import * as company from "./company/company-details.route";
import * as notifications from "./notifications/notifications.route";
import * as invitations from "./security/invitations/invitations.route";
import * as login from "./security/login/login.route";
import * as trustedDomains from "./security/trusted-domains/trusted-domains.route";

/**
 * The start page is a bare heading, so "Start" on the screen shows that a teammate was sent away
 * from the page they asked for. Invitations sit below the flag guard here, so its effect is tested
 * along with the page.
 */
const routes = [
  routeOf("/settings", {}, [
    routeOf("", { default: () => <h1>Start</h1> }),
    routeOf("chat-availability", availability),
    routeOf("chats/chat-timeout", timeout),
    routeOf("company", company),
    routeOf("notifications", notifications),
    routeOf("security/login", login),
    routeOf("security/trusted-domains", trustedDomains),
    {
      id: "flag-guard:invitation-settings",
      Component: flagGuard.default,
      children: [routeOf("security/invitations", invitations)],
    },
  ]),
];
const open = (path: string) => renderScreen(routes, { at: `/settings/${path}` });
const button = (name: string) => page.getByRole("button", { name, exact: true });
const shows = (text: string) => expect.element(page.getByText(text, { exact: true })).toBeVisible();
/**
 * Undefined if nothing was sent under that name.
 */
const lastPayload = async (name: string) => (await sandbox.getPayloads(name)).at(-1);
/**
 * One matching request gets a 400 and the next one goes through, so a test can press the same
 * button again to check the retry.
 */
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });

// Being refused takes two forms: some pages send the teammate to the start page, while the chat
// timeout stays open with a notice. The company row looks for the phone number, which shows that
// an agent can still read the page. Invitations turn away even the owner here; the tests that use
// that page open the `labs` environment first.
test.each([
  [Teammate.Agent, "chat-availability", "Start"],
  [Teammate.Agent, "security/login", "Start"],
  [Teammate.Agent, "security/trusted-domains", "Start"],
  [Teammate.Suspended, "notifications", "Start"],
  [Teammate.Agent, "chats/chat-timeout", "Only admins can edit Chat timeout."],
  [Teammate.Agent, "company", "+46 70 174 06 05"],
  [Teammate.Owner, "security/invitations", "Start"],
])("%s opens %s and sees: %s", async (as, path, text) => {
  await openWorkspace({ as });
  await open(path);
  await shows(text);
});

test("going back to chats restores the history choice, and a failed save keeps the edits", async () => {
  await open("chat-availability");
  const history = page.getByRole("checkbox", { name: "Show customer’s previous chats" });
  await page.getByText("Turn it into a ticket").click();
  await history.click();
  await page.getByText("Keep it a chat").click();
  await page.getByText("Turn it into a ticket").click();
  // The click before had cleared the box, and choosing "Keep it a chat" dropped that edit, so the
  // box is checked again on return.
  await expect.element(history).toBeChecked();
  await history.click();
  await failOnce("update_license_properties");
  await button("Save changes").click();
  await shows("Couldn't save changes.");
  // Nothing is edited between the two saves, so the payload below proves that the form kept its
  // values through the failure.
  await button("Save changes").click();
  await shows("Changes saved.");
  expect(await lastPayload("update_license_properties")).toEqual({
    properties: { core: { continuous_chat_widget_enabled: "0", customer_history_enabled: "0" } },
  });
});

test("a timeout can be retyped, stays in range, and is remembered while it is off", async () => {
  await open("chats/chat-timeout");
  const minutes = page.getByRole("spinbutton", { name: "Minutes to mark chat as inactive" });
  await minutes.fill("75");
  // 75 is above the upper limit and is brought down to 60 in the field itself.
  await expect.element(minutes).toHaveValue("60");
  // The field has to accept being empty for a moment; if it filled in a minimum at once, the typed
  // digits would be added to that number.
  await minutes.clear();
  await userEvent.keyboard("30");
  // The first two clicks switch the inactivity timeout off and on again, and the third switches on
  // closing. That 30 still arrives in the payload shows that the value outlived being off.
  for (const name of [/inactive/, /inactive/, /close chat/]) await page.getByRole("checkbox", { name }).click();
  await page.getByRole("spinbutton", { name: "Minutes to close chat" }).click();
  await userEvent.keyboard("45");
  await button("Save changes").click();
  await shows("Changes saved.");
  expect(await lastPayload("update_license_properties")).toEqual({
    properties: { chats: { chat_inactive_after_min: 30, archive_chat_after_min: 45 } },
  });
});

test("two colleagues add to the company's audience, and both are kept, also after a failure", async () => {
  await open("company");
  const audience = page.getByRole("combobox", { name: "Audience" });
  await audience.click();
  await page.getByRole("option", { name: "Employees" }).click();
  await userEvent.keyboard("{Escape}");
  // From here to the update, a colleague saves an audience behind the open form, whose own copy is
  // then out of date.
  const { organization_id: id } = await organizationQuery.fetch("my");
  const company = { audience: ["Consumers (B2C)", "Businesses (B2B)"] };
  await unwrap(organizationsClient().update(id, { company }));
  // The fault is set after the colleague's update, because that request goes to the same
  // organization and would otherwise use it up.
  await failOnce(`organizations/${id}`);
  await button("Save changes").click();
  await shows("An error occurred during saving changes");
  await button("Save changes").click();
  // Saving the form's list as it stood would drop the colleague's two entries. All three must be
  // there, in this order, after the second save.
  await expect.element(audience).toHaveTextContent(/Consumers.*Businesses.*Employees/);
});

test("the company's phone number must be mobile, returns on Cancel, and is saved in international form", async () => {
  await open("company");
  const phone = page.getByRole("textbox", { name: "Mobile phone number" });
  // A London landline: a real number format, but not a mobile one. It is refused and still shown
  // in national form, so the reader can correct it.
  await phone.fill("+44 20 7946 0958");
  await userEvent.tab();
  await shows("Enter a valid mobile phone number.");
  await expect.element(phone).toHaveValue("020 7946 0958");
  await button("Cancel").click();
  // Cancel brings back the stored +46 70 174 06 05, shown the way it is written within Sweden.
  await expect.element(phone).toHaveValue("070-174 06 05");
  await phone.fill("070 174 06 06");
  await page.getByRole("textbox", { name: "Organization name" }).fill("Birch & Co");
  await button("Save changes").click();
  // The heading changes once the new name is saved, so waiting for it keeps the fetch below from
  // reading the old company.
  await expect.element(page.getByRole("heading", { name: "Birch & Co" })).toBeVisible();
  // The leading 0 of 070 174 06 06 gives way to the country code, which makes +46701740606.
  expect((await organizationQuery.fetch("my")).company).toMatchObject({ phone: "+46701740606", country: "SE" });

  await page.getByRole("combobox", { name: "Country", exact: true }).click();
  await userEvent.keyboard("Norway");
  await page.getByRole("option", { name: "Norway" }).click();
  await button("Save changes").click();
  // Polls because the click returns before the save has finished.
  await expect.poll(async () => (await organizationQuery.fetch("my")).company?.country).toBe("Norway");
});

test("chat banners ask the browser first, and the sound options go when nothing is on", async () => {
  // `default` is the browser's answer when the user hasn't decided yet, so the page has to ask
  // before it can turn banners on.
  vi.spyOn(notificationService(), "getPermission").mockReturnValue("default");
  vi.spyOn(notificationService(), "requestPermission").mockResolvedValue("granted");
  // The service is shared, so the mocks are removed even if the test fails halfway.
  onTestFinished(() => void vi.restoreAllMocks());
  await open("notifications");
  await page.getByLabelText("Sound notifications").click();
  // With sounds now off and banners not yet on, there is nothing left to choose events for.
  // Turning banners on below brings the choices back.
  await expect.element(page.getByText("Notify me about")).not.toBeInTheDocument();
  await page.getByLabelText("Chat notification banners").click();
  await page.getByLabelText("New chats").click();
  await expect.element(page.getByLabelText("New chats")).not.toBeChecked();
  // `toMatchObject` compares arrays in full, so an extra entry for new chats would fail here. The
  // sound switch shows up as the added `mute_all_sounds`.
  expect(await lastPayload("update_agent")).toMatchObject({
    notifications: ["queued_visitor", "unassigned_chats", "ticket", "mute_all_sounds"],
  });
});

test("ticket banners subscribe this browser once, and unsubscribe it", async () => {
  // Stands in for the browser's push subscription, with just the parts this test needs; the cast
  // below is needed because the registration is equally partial.
  const subscription = { toJSON: () => ({ endpoint: "https://push.example/1", keys: { p256dh: "a", auth: "b" } }) };
  const registration = { active: {}, addEventListener() {}, pushManager: { subscribe: async () => subscription } };
  vi.spyOn(Notification, "permission", "get").mockReturnValue("granted");
  vi.spyOn(navigator.serviceWorker, "register").mockResolvedValue(registration as unknown as ServiceWorkerRegistration);
  onTestFinished(() => void vi.restoreAllMocks());
  await open("notifications");
  const banners = page.getByLabelText("Ticket notification banners");
  // The first click reaches the backend and fails there. The second must still subscribe, and the
  // third shows that the same switch undoes it.
  await failOnce("webpushSubscriptions");
  await banners.click();
  await shows("Failed to subscribe browser for notifications");
  await banners.click();
  await expect.element(banners).toBeChecked();
  await banners.click();
  await expect.element(banners).not.toBeChecked();
});

test("custom SSO can't be required without a set-up, and a required method locks the allowed domains", async () => {
  await openWorkspace({ environment: "labs" });
  // The query string preselects custom SSO, so deleting the setup leaves a choice that has nothing
  // behind it. That is why saving is disabled below until a new setup is made.
  const { router } = await open("security/login?chosenLoginMethod=saml");
  await button("Actions for SSO setup").click();
  await page.getByRole("menuitem", { name: "Delete SSO setup" }).click();
  await button("Delete setup").click();
  await expect.element(button("Save changes")).toBeDisabled();
  await button("Set up SSO").click();
  await page.getByLabelText("Identity Provider SSO URL").fill("https://idp.example/sso");
  await page.getByLabelText("X.509 certificate").fill("A".repeat(64));
  await page.getByLabelText("Identity Provider Entity ID").fill("idp");
  await page.getByRole("dialog").getByRole("button", { name: "Set up SSO" }).click();
  await button("Save changes").click();
  await shows("Custom SSO login is now required.");
  // Navigates within the same router instead of rendering again, so the invitations page must take
  // account of the login method that was just saved.
  await router.navigate("/settings/security/invitations");
  await expect.element(page.getByLabelText("Join with allowed domain").last()).toBeDisabled();
});

test("an edit of the SSO setup keeps a colleague's new certificate, and the setup if a colleague deletes it", async () => {
  await openWorkspace({ environment: "labs" });
  await open("security/login");
  const client = organizationsClient();
  const stored = await unwrap(client.getSamlConfiguration());
  const certificate = "B".repeat(64);
  // `meanwhile` runs after the dialog has opened with its values and before it is saved, which is
  // when a colleague's change could get lost. The dialog must be gone before the stored setup is
  // read, or the read could come before the save.
  async function changeEntityId(id: string, meanwhile: () => Promise<unknown>) {
    await button("Actions for SSO setup").click();
    await page.getByRole("menuitem", { name: "Edit SSO setup" }).click();
    await meanwhile();
    await page.getByLabelText("Identity Provider Entity ID").fill(id);
    await page.getByRole("dialog").getByRole("button", { name: "Save changes" }).click();
    await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
    // The later properties win: the entity id comes from the dialog, the certificate from the
    // colleague and the rest from the setup at the start.
    expect(await unwrap(client.getSamlConfiguration())).toMatchObject({ ...stored, certificate, idp_entity_id: id });
  }
  // Leaves the new certificate stored, which the second call relies on: it expects the same
  // certificate after the deletion.
  await changeEntityId("first", () => unwrap(client.updateSamlConfiguration({ ...stored, certificate })));
  await changeEntityId("second", async () => {
    await unwrap(client.deleteSamlConfiguration());
    // Refreshes the page's copy, so the page knows of the deletion while the dialog is still open.
    // Saving must then store a whole setup, not just the changed id.
    await samlConfigurationQuery.fetch();
  });
});

test("an allowed domain that was stored before a failure isn't added again", async () => {
  await openWorkspace({ environment: "labs" });
  await open("security/invitations");
  await page.getByLabelText("Join with allowed domain").last().click();
  // The option can't be saved while the list of domains is empty.
  await expect.element(button("Save changes")).toBeDisabled();
  await button("Add domain").click();
  await page.getByRole("menuitem", { name: "birchandbloom.example" }).click();
  // Matches the organization by its id, while domains are sent to `organizations/my/domains`. The
  // domain is therefore stored before the save fails, and the second save has to leave it out.
  await failOnce(`organizations/${organizationQuery.read("my")?.organization_id}`);
  await button("Save changes").click();
  await shows("Couldn't save changes.");
  await button("Save changes").click();
  await shows("Changes saved.");
  // Counts the payloads of both saves together; a domain sent again would make two.
  expect(
    (await sandbox.getPayloads("organizations/my/domains")).filter((payload) =>
      JSON.stringify(payload)?.includes("birch"),
    ),
  ).toHaveLength(1);
  // Shows that the second save did finish the part that had failed.
  expect((await organizationQuery.fetch("my")).domain_whitelist).toBe(true);
});

test("a trusted domain covers its subdomains, and returns when deleting it fails", async () => {
  await open("security/trusted-domains");
  const input = page.getByPlaceholder("Type a domain...");
  await expect.element(button("Add to trusted")).toBeDisabled();
  // `co.uk` is a suffix under which others register their domains, so trusting it would take in
  // far more than one company.
  await input.fill("co.uk");
  await button("Add to trusted").click();
  await shows("Enter a domain of your own, such as example.com.");
  // The spaces, scheme, capitals and path all have to go; the delete button below carries the
  // plain `birchandbloom.example`.
  await input.fill(" https://BirchAndBloom.example/shop ");
  await button("Add to trusted").click();
  await expect.element(input).toHaveValue("");
  // Detected domains that the new entry covers leave that tab, so its count falls to 0.
  await expect.element(page.getByRole("tab", { name: /Detected/ })).toHaveTextContent("0");
  await failOnce("delete_trusted_domain");
  await button("Delete birchandbloom.example").click();
  await shows("Couldn't delete birchandbloom.example. Try again.");
  // This click needs the row to be back after the failed deletion.
  await button("Delete birchandbloom.example").click();
  await shows("No trusted domains yet");
});
