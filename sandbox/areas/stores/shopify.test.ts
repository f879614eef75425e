/*
 * Runs the app's own GraphQL client against the sandbox's Shopify gateway. openStore signs in and
 * prepares requests for the sample store; the tests then read and change an order, search
 * customers and provoke errors. Failures are read from the `error` of a result, since the client
 * returns them and does not throw.
 */
import { expect, test } from "vitest";
import { getConfig } from "@/foundation/config/config.instance";
import { createGraphQlClient } from "@/foundation/http/graphql-client";
import { customersClient } from "@/services/agent-chat/customers/customers.instance";
import { authService } from "@/services/auth/auth.instance";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";

const sandbox = putPageOnSandbox();

/**
 * Returns two ways to ask: `request` names the store in its header, while the bare `client` leaves
 * that out so a test can see what happens without it.
 */
async function openStore() {
  const client = createGraphQlClient({
    baseURL: getConfig().api.externalPlatformGateway,
    prefix: "shopify/graphql",
    getCredentials: () => authService().getAccessToken(),
  });
  const token = await sandbox.signIn();
  const path = "/services/ruxo/external-account-manager/v1/accounts";
  const { body } = await sandbox.call(path, null, { method: "GET", token });
  // Relies on the Shopify store being the first account in the sample; the WordPress one after it
  // would be refused by the gateway.
  const headers = { "X-External-Account-UUID": body.accounts[0].uuid };
  const request = (document: string, variables?: Record<string, unknown>) =>
    client.request(document, variables, { headers });
  return { client, request };
}

const ORDER = `query GetOrderDetails($id: ID!) {
  order(id: $id) { id note totalPriceSet { shopMoney { amount } } lineItems(first: 5) { edges { node { title } } } }
}`;
/**
 * The document nests both values in `input`, but the sandbox reads them from the variables, so $id
 * and $note have to keep these names.
 */
const UPDATE = `mutation UpdateOrderNote($id: ID!, $note: String!) {
  orderUpdate(input: { id: $id, note: $note }) { order { id note } userErrors { field message } }
}`;

test("the store returns the selected fields of an order, and saves its note", async () => {
  const { request } = await openStore();
  const { body: visitor } = await sandbox.call("/sandbox/visitors", { url: "https://birchandbloom.example/" });
  await sandbox.call(`/sandbox/visitors/${visitor.customer_id}/orders`, { total: 12.5 });
  // The order id is generated by the sandbox, so the test reads it back through the customer and
  // puts it in Shopify's global form.
  const { result: customer } = await customersClient().get({ id: visitor.customer_id });
  const id = `gid://shopify/Order/${customer?.orders?.[0]?.order_id}`;

  // Saved by one request and read by the next, which shows that the note is kept in the workspace.
  await request(UPDATE, { id, note: "Ring twice" });
  expect((await request(ORDER, { id })).result).toEqual({
    order: {
      id,
      note: "Ring twice",
      totalPriceSet: { shopMoney: { amount: "12.50" } },
      lineItems: { edges: [{ node: { title: expect.any(String) } }] },
    },
  });
  // An order that does not exist still gives a result, with the reason in userErrors.
  expect((await request(UPDATE, { id: "gid://shopify/Order/0", note: "" })).result).toMatchObject({
    orderUpdate: { order: null, userErrors: [{ message: "Order does not exist" }] },
  });
});

test("customers are found by e-mail, and one operation may fail by itself", async () => {
  const { client, request } = await openStore();
  // Two root fields in one document, so the answer also shows that each is resolved and trimmed to
  // its own selection.
  const search = `query FindCustomers($first: Int!, $query: String!) {
    customers(first: $first, query: $query) { edges { node { email } } }
    shop { shopPolicies { type } }
  }`;
  const variables = { first: 1, query: "email:tobias.klein@example.com" };
  expect((await request(search, variables)).result).toEqual({
    customers: { edges: [{ node: { email: "tobias.klein@example.com" } }] },
    shop: { shopPolicies: [{ type: "REFUND_POLICY" }, { type: "SHIPPING_POLICY" }, { type: "PRIVACY_POLICY" }] },
  });
  // The fault matches the operation name, so GetOrderDetails fails with 500 while FindCustomers,
  // sent to the same address, still succeeds.
  await sandbox.call("/sandbox/faults", { fail: [{ match: "GetOrderDetails", status: 500 }] });
  expect((await request(ORDER, { id: "1" })).error?.status).toBe(500);
  expect((await request(search, variables)).error).toBeNull();
  // Without the store header the gateway finds no store and answers 404.
  expect((await client.request(search, variables)).error?.status).toBe(404);
  expect((await request("{ moon { phase } }")).error?.data).toMatchObject({
    errors: [{ message: "Field `moon` not found" }],
  });
});
