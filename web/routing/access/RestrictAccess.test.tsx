/*
 * Tests the access gate and the request page with the permission hooks left unmocked. Signing in
 * writes the token, the account and the organization into the query cache, and a stub takes the
 * place of `fetch` and records what is sent. Each test must sign in before it renders, since the
 * setup empties the cache.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { accountQuery } from "@/services/accounts/accounts.get";
import type { Account } from "@/services/accounts/accounts.types";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { tokenInfoQuery } from "@/services/permissions/token-info.get";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { renderInApp } from "@/testing/render-in-app";
import { RequestAccessPage } from "./RequestAccessPage";
import { RestrictAccess } from "./RestrictAccess";

/**
 * Gets the last part of the URL's path and the body of every request.
 */
const requests = vi.fn();

/** Signs in an agent with a role in chats, or without any. */
function signIn({ role, suspended }: { role?: "normal"; suspended?: boolean }): void {
  // Without a role the list is empty, which the gate treats as having no chats. An omitted
  // `suspended` stays undefined and counts as not suspended.
  const account: Account = {
    account_id: "a1",
    email: "aisha@shop.example",
    name: "Aisha",
    roles: role ? [{ product: "Quintaro", role, type: "default", organization_id: "o1" }] : [],
    properties: { quintaro: { suspended } },
  };
  queryClient().setQueryData(tokenInfoQuery.options.queryKey, { access_token: "eu:x", expires_in: 1, scope: "" });
  accountQuery.set("me", account);
  organizationQuery.set("my", { organization_id: "o1", products: [] });
}

beforeEach(() => {
  queryClient().clear();
  // The store outlives a test, so a request sent in one would leave the button disabled in the
  // next.
  useInboxChatsStore.setState({ requestAccessSent: false });
  vi.spyOn(window, "fetch").mockImplementation(async (url, init) => {
    requests(String(url).split("/").at(-1), init?.body);
    // The request is recorded just before this count is read, so the first one sees 1 and fails
    // with 500, and later ones succeed.
    return Response.json({}, { status: requests.mock.calls.length === 1 ? 500 : 200 });
  });
  // Sets the count back to zero, so the first request of each test is the one that fails.
  requests.mockReset();
});

test("the product comes before the permission, and both before the content", async () => {
  signIn({});
  const gate = (
    <RestrictAccess product="Quintaro" featurePermission="ManageAllGreetings" featureDeniedFallback="No access">
      Campaigns
    </RestrictAccess>
  );
  const screen = await renderInApp(gate);
  await expect.element(screen.getByText("Need access to chats?")).toBeVisible();
  // Signing in again updates the cache under the mounted gate. The role now opens the product, but
  // `ManageAllGreetings` is still missing, so the fallback appears.
  signIn({ role: "normal" });
  await expect.element(screen.getByText("No access")).toBeVisible();
  await screen.rerender(
    <RestrictAccess product="Quintaro" featurePermission="ManageGreetings">
      Campaigns
    </RestrictAccess>,
  );
  await expect.element(screen.getByText("Campaigns")).toBeVisible();
});

test("a suspended agent asks to be let in again, and may repeat what failed", async () => {
  signIn({ role: "normal", suspended: true });
  const screen = await renderInApp(<RequestAccessPage product="Quintaro" customDescription="Not shown" />);
  await expect.element(screen.getByText(/has suspended your access/)).toBeVisible();
  const button = screen.getByRole("button", { name: "Request unsuspension" });
  await button.click();
  await vi.waitFor(() => expect(requests).toHaveBeenCalledTimes(1));
  // The failed first request must leave the button usable, or the second click could not succeed.
  await expect.element(button).toBeEnabled();
  await button.click();
  await expect.element(screen.getByRole("button", { name: "Request sent" })).toBeDisabled();
  expect(requests.mock.lastCall).toEqual(["request_agent_unsuspension", "{}"]);
});

test("on the page for tickets the same agent asks for access", async () => {
  // The suspension concerns Quintaro, so here it changes neither the label nor the request. The
  // answer is a 500 again, but only what was sent matters.
  signIn({ role: "normal", suspended: true });
  const screen = await renderInApp(
    <RequestAccessPage header="Tickets" product="Fernholt" customTitle="Tickets wait here" />,
  );
  await expect.element(screen.getByText("Tickets wait here")).toBeVisible();
  await screen.getByRole("button", { name: "Request access" }).click();
  await vi.waitFor(() =>
    expect(requests).toHaveBeenCalledWith("send_request_for_invitation", '{"product":"Fernholt"}'),
  );
});
