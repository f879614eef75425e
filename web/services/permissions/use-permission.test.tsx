/*
 * Tests the permission hooks while their requests are under way, after they succeed and after one
 * fails. Token info and account are answered at once, but the organization's answer is held back
 * until the test releases it, which makes the states in between observable.
 */
import { Suspense } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { render, renderHook } from "vitest-browser-react";
import { queryClient } from "@/foundation/query/query-client.instance";
import { CacheProvider } from "@/testing/render-in-app";
import { Permission } from "./permissions";
import { usePermission, usePermissionInput, usePermissionState } from "./use-permission";

const roles = [{ product: "Quintaro", role: "administrator", type: "default", organization_id: "o1" }];
const responses: Record<string, unknown> = {
  info: { scope: "accounts:manage-api" },
  me: { account_id: "a1", email: "a@b.c", roles, properties: {} },
  my: { organization_id: "o1", products: [{ product: "Fernholt" }] },
};

/**
 * Answers the pending request for the organization. It is assigned only once that request is made.
 */
let mockOrganization: (response: Response) => void;

beforeEach(() => {
  // The client is shared between tests, so answers cached by one would spare the next its
  // requests.
  queryClient().clear();
  vi.spyOn(window, "fetch").mockImplementation(async (url) => {
    // The last segment of the path picks the answer: an address that ends in "/me" gets
    // `responses.me`.
    const name = String(url).split("/").at(-1) ?? "";
    if (name !== "my") return Response.json(responses[name]);
    return new Promise((resolve) => {
      mockOrganization = resolve;
    });
  });
});

function Greetings() {
  return usePermission(Permission.ManageAllGreetings) ? "All greetings" : "Own greetings";
}

test("suspends until the permission is known", async () => {
  const screen = await render(<Suspense fallback="Loading">{<Greetings />}</Suspense>, { wrapper: CacheProvider });
  // Until the request has been made there is no function to release it with.
  await vi.waitFor(() => expect(mockOrganization).toBeDefined());
  await expect.element(screen.getByText("Loading")).toBeVisible();
  // A premature false would have rendered this text.
  expect(screen.container.textContent).not.toContain("Own greetings");
  mockOrganization(Response.json(responses.my));
  await expect.element(screen.getByText("All greetings")).toBeVisible();
});

test("reports loading and error states to components that don't suspend", async () => {
  const { result } = await renderHook(
    () => ({ ...usePermissionInput().state, api: usePermissionState(Permission.ManageApi) }),
    { wrapper: CacheProvider },
  );
  expect(result.current.api).toEqual({ hasPermission: false, isLoading: true });
  // Token info and account are enough for an input; without the organization its products are
  // empty.
  await vi.waitFor(() => expect(result.current.input).toMatchObject({ scopes: ["accounts:manage-api"], products: [] }));
  // The input for suspending callers also needs the organization, which is still pending.
  expect(result.current.suspenseInput).toBeNull();

  mockOrganization(Response.json({ error: "server_error" }, { status: 500 }));
  await vi.waitFor(() => expect(result.current.isError).toBe(true));
  // The failed query has no earlier data to fall back on, so its error counts for suspending
  // callers too.
  expect(result.current.suspenseError).toBe(result.current.error);
  // The failure leaves the input built from the other two answers in place.
  expect(result.current.input).not.toBeNull();
});
