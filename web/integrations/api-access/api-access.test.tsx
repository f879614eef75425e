/*
 * Runs the API access screens in a browser against a sandbox, from the tab pages to the overlays
 * for tokens, clients and webhooks. A test drives the page as a user would, injects a failure
 * where a retry matters, and then reads the result back through the API clients, so that a message
 * on the screen is not the only proof. The query client is shared with the screens, which lets
 * tests prime the cached client list before opening a page and inspect it afterwards.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { oauthClientsClient } from "@/services/accounts/oauth-clients/clients.instance";
import { oauthClientsQuery } from "@/services/accounts/oauth-clients/clients.list";
import { findWebhookManagerClientId } from "@/services/accounts/oauth-clients/webhook-manager-client";
import { personalTokensClient } from "@/services/accounts/personal-tokens/personal-access-tokens.instance";
import { webhooksClient } from "@/services/configuration/webhooks/webhooks.instance";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as layout from "./api-access-layout.route";
import * as overlay from "./api-access-overlay.route";
import * as editClient from "./clients/edit-client.route";
import * as newClient from "./clients/new-client.route";
import * as clients from "./clients/oauth-clients.route";
import * as apis from "./overview/apis-sdks.route";
import * as newToken from "./tokens/new-token.route";
import * as tokens from "./tokens/personal-access-tokens.route";
import * as newWebhook from "./webhooks/new-webhook.route";
import * as webhooks from "./webhooks/webhooks.route";

const BASE = "/settings/integrations/api-access";
/**
 * The tabs nest under the layout at BASE. The overlay's own path is overridden with undefined,
 * which makes it a pathless layout route: it wraps its children without adding a segment, and they
 * match by their full addresses.
 */
const routes = [
  routeOf(BASE, layout, [
    routeOf("apis-sdks", apis),
    routeOf("webhooks", webhooks),
    routeOf("personal-access-tokens", tokens),
    routeOf("oauth-clients", clients),
  ]),
  {
    ...routeOf("/", overlay, [
      routeOf(`${BASE}/personal-access-tokens/new`, newToken),
      routeOf(`${BASE}/oauth-clients/new`, newClient),
      routeOf(`${BASE}/oauth-clients/:clientId/edit`, editClient),
      routeOf(`${BASE}/webhooks/new`, newWebhook),
    ]),
    path: undefined,
  },
];

/**
 * The path is appended to BASE, so open("/webhooks") starts at
 * /settings/integrations/api-access/webhooks.
 */
const open = (path = "") => renderScreen(routes, { at: BASE + path });
/**
 * Exact matching keeps a name such as "Create client" from also matching a longer label that
 * contains it.
 */
const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
/**
 * A text can occur more than once on the page, and a locator with several matches would fail the
 * assertion, so the last match is taken.
 */
const expectText = (text: string | RegExp) => expect.element(page.getByText(text).last()).toBeVisible();
/**
 * Limited to one POST, so the second click on the same button gets through. This stands for a
 * request whose answer is lost, unlike failOnce, which answers with status 400.
 */
const loseResponseOnce = (match: string) =>
  sandbox.setFaults({ fail: [{ match, method: "POST", loses_response: true, times: 1 }] });
/**
 * No method is given here, so the fault is tied to the address alone, and it is used up after one
 * request.
 */
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });

/** Everything that outlives a screen. */
const readTraces = () =>
  JSON.stringify([
    document.documentElement.outerHTML,
    location.href,
    { ...localStorage },
    { ...sessionStorage },
    queryClient()
      .getQueryCache()
      .getAll()
      .map(({ queryKey, state }) => [queryKey, state.data]),
    queryClient()
      .getMutationCache()
      .getAll()
      .map(({ state }) => state),
  ]);

// Tests create, rename and delete records, so each one opens the workspace anew first.
beforeEach(async () => {
  await openWorkspace();
});

// Covers the whole life of a token, including a first attempt whose response is lost.
test("a token is created within the chosen scopes, shown once, and deleted", async () => {
  await open("/personal-access-tokens/new");
  await page.getByLabelText("Token name").fill("Shelf labels");
  // A name alone is not enough: the button stays disabled until a scope is chosen.
  await expect.element(button("Create token")).toBeDisabled();
  await page.getByLabelText("Search access scopes").fill("teammates");
  await button("Teammates: Manage").click();
  // The fault must be in place before the click, since it applies to the request which that click
  // sends.
  await loseResponseOnce("personal_token");
  await button("Create token").click();
  await expectText("Creating personal access token failed.");
  await button("Create token").click();

  // Choosing Manage for teammates grants reading as well, so two scopes are listed for one choice.
  await expectText("agents:read, agents:manage");
  const field = page.getByRole("textbox", { name: "Token", exact: true });
  // The secret has to be read while the field is on the screen, because the later check needs its
  // value to search for.
  const { value: secret } = (await field.element()) as HTMLInputElement;
  expect(secret.length).toBeGreaterThan(20);
  await page.getByRole("main").getByRole("button", { name: "Close" }).click();
  await expect.element(page.getByRole("row", { name: /Shelf labels/ })).toBeVisible();
  // Two attempts were made, so a length of 1 shows that the retry left no duplicate behind.
  expect((await personalTokensClient().list()).result?.filter(({ name }) => name === "Shelf labels")).toHaveLength(1);
  // Polled because the caches and the page may take a moment to let go of the secret after the
  // overlay closes. The search covers the markup, the address, both storages and the query and
  // mutation caches.
  await expect.poll(readTraces).not.toContain(secret);

  await page
    .getByRole("row", { name: /Shelf labels/ })
    .getByRole("button", { name: "Token actions" })
    .click();
  await page.getByRole("menuitem", { name: "Delete" }).click();
  await button("Delete token").click();
  await expect.element(page.getByRole("table")).not.toHaveTextContent("Shelf labels");
});

// Leaves the form in two ways, first back through the history and then to another address. Staying
// must keep the typed name, and discarding must remove the form.
test("the browser's Back and a command ask before they drop a half-filled form", async () => {
  const { router } = await open("/personal-access-tokens");
  await button("New token").click();
  const name = page.getByRole("textbox", { name: "Token name" });
  await name.fill("Reports for finance");
  await router.navigate(-1);
  await button("Back to editing").click();
  await expect.element(name).toHaveValue("Reports for finance");
  await router.navigate(`${BASE}/webhooks`);
  await button("Discard token").click();
  await expect.element(name).not.toBeInTheDocument();
});

// The tokens are deleted through the API before the page opens, so that it starts with its empty
// state.
test("without a personal token, the access tokens of clients can still be checked", async () => {
  for (const { personal_token_id: id } of await unwrap(personalTokensClient().list()))
    await personalTokensClient().delete(id);
  await open("/personal-access-tokens");
  await expectText("Access Ruxo outside the app");
  await button("Check token").click();
  await page.getByRole("tab", { name: "Access token", exact: true }).click();
  // The keys go to whatever element has focus, with no click on the field first. The text can only
  // arrive there if switching the tab moves focus into it.
  await userEvent.keyboard("typed at once");
  await expect.element(page.getByRole("dialog").getByLabelText("Token", { exact: true })).toHaveValue("typed at once");
});

// Checks the form's validation first, then a creation that fails halfway and is resumed by a
// second click.
test("a client whose scopes couldn't be set is created once", async () => {
  await open("/oauth-clients/new");
  // Odd case and outer spaces are deliberate: the reserved name must be recognised in spite of
  // both.
  await page.getByLabelText("Display name").fill(" ruxo WEBHOOK manager ");
  const uri = page.getByLabelText("Redirect URI", { exact: true });
  await uri.fill("javascript:alert(1)");
  await button("Add").click();
  await expectText(/Enter a valid URL/);
  // Added with spaces around it, then typed again without them. The second one counts as a
  // duplicate, so addresses are trimmed before they are compared.
  await uri.fill(" https://labels.example/callback ");
  await button("Add").click();
  await uri.fill("https://labels.example/callback");
  await button("Add").click();
  await expectText("This redirect URI is already added.");
  await expectText("This name is reserved. Choose another one.");

  await page.getByLabelText("Display name").fill("Label printer");
  await page.getByRole("combobox", { name: "Reports bulk access" }).click();
  await page.getByRole("option", { name: "View" }).click();
  // Only the scopes request fails, after the client itself has been created.
  await failOnce("/scopes");
  // This address is typed but never added with the button. It must still be submitted, which the
  // stored value below confirms.
  await uri.fill("https://labels.example/second");
  await button("Create client").click();
  await expectText(/its scopes couldn't be set/);
  await button("Create client").click();
  await expectText("OAuth client created.");
  const { result } = await oauthClientsClient().list();
  const created = result?.filter(({ name }) => name === "Label printer") ?? [];
  // A list with exactly one match proves that the second click reused the client. Both addresses
  // are kept in one string, separated by a space.
  expect(created).toMatchObject([{ redirect_uri: "https://labels.example/callback https://labels.example/second" }]);
  expect((await oauthClientsClient().get(created[0]?.id ?? "")).result?.scopes).toEqual([
    { scope: "reports:read", required: true },
  ]);
});

// Starts at the edit address itself, so the dialog has to appear without a click in the list.
test("a client loses its unsupported scopes before it can be edited", async () => {
  const { id = "" } = (await oauthClientsQuery.fetch()).find(({ name }) => name === "Warehouse sync") ?? {};
  await open(`/oauth-clients/${id}/edit`);
  const dialog = page.getByRole("dialog", { name: "Remove scopes to continue" });
  await expect.element(dialog.getByText("exports:read")).toBeVisible();
  await dialog.getByRole("button", { name: "Remove and continue" }).click();
  await expect.element(page.getByLabelText("Display name")).toHaveValue("Warehouse sync");
  // Removing exports:read must leave customers:read as it was.
  expect((await oauthClientsClient().get(id)).result?.scopes).toEqual([{ scope: "customers:read", required: true }]);
  await page.getByLabelText("Display name").fill("Stock sync");
  await button("Save changes").click();
  await expectText("OAuth client updated.");
  await expectText("Stock sync");
  // Saving a new name must neither bring the removed scope back nor drop the remaining one.
  expect((await oauthClientsClient().get(id)).result?.scopes).toHaveLength(1);
});

// Begins without a manager client, so opening the page has to create one, and the first try at
// that fails.
test("a webhook is registered with its filters under the organization's one manager", async () => {
  const managerId = findWebhookManagerClientId(await oauthClientsQuery.fetch()) ?? "";
  await oauthClientsClient().delete(managerId);
  // Refreshes the cached list after the deletion, which went around the cache. It comes before the
  // fault is set, so that the single failure is left for the page.
  await oauthClientsQuery.fetch();
  await failOnce("clients");
  await open("/webhooks");
  await expectText("Couldn't set up webhooks");
  await button("Try again").click();
  await button("Create webhook").click();
  await page.getByRole("combobox", { name: "When should the webhook be sent?" }).click();
  await page.getByRole("option", { name: "incoming_event" }).click();
  await page.getByRole("checkbox", { name: "Who wrote the message" }).click();
  await page.getByRole("checkbox", { name: "customer", exact: true }).click();
  await page.getByLabelText("Where should we send the data?").fill(" https://labels.example/hook ");
  // The second submission follows a lost response, and the final list must still hold just one
  // webhook.
  await loseResponseOnce("register_webhook");
  await button("Create webhook").click();
  await expectText("Failed to create webhook.");
  await button("Create webhook").click();
  const secret = page.getByRole("textbox", { name: "Secret key" });
  // The secret key is 64 lowercase hexadecimal digits.
  await expect.element(secret).toHaveValue(expect.stringMatching(/^[\da-f]{64}$/));
  const { value } = (await secret.element()) as HTMLInputElement;
  await page.getByRole("main").getByRole("button", { name: "Close" }).click();
  await expectText("https://labels.example/hook");
  await expect.poll(readTraces).not.toContain(value);

  // The manager is searched by name among all clients, so a second one from the repeated setup
  // would show up here.
  const managers = (await oauthClientsClient().list()).result?.filter(({ name }) => /webhook manager/i.test(name));
  expect(managers).toHaveLength(1);
  const { result } = await webhooksClient().list({ owner_client_id: managers?.[0]?.id ?? "" });
  expect(result).toMatchObject([
    { url: "https://labels.example/hook", filters: { author_type: "customer" }, additional_data: ["customer"] },
  ]);
});

test("the webhooks' manager that a colleague has created since is found", async () => {
  const clients = await oauthClientsQuery.fetch();
  // An emptied cache imitates a list read before the manager existed, while the server still has
  // it.
  oauthClientsQuery.set(undefined, []);
  await open("/webhooks");
  await expect.poll(() => findWebhookManagerClientId(oauthClientsQuery.read() ?? [])).toBeTruthy();
  // An unchanged number of clients shows that the manager was found again and not created twice.
  expect((await oauthClientsClient().list()).result).toHaveLength(clients.length);
});

// The webhooks address is not open to this user, so the page must land on the first tab, and the
// tab bar must list just the two tabs without conditions.
test("a plain agent gets the tabs that are open to everybody, whatever the address", async () => {
  await openWorkspace({ as: Teammate.Agent });
  await open("/webhooks");
  await expectText("Get started");
  const tabs = page.getByRole("tab");
  await expect
    .poll(() => tabs.elements().map((tab) => tab.textContent))
    .toEqual(["APIs & SDKs", "Personal access tokens"]);
});
