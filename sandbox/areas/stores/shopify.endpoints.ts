/*
 * Answers the GraphQL requests that the app sends to a Shopify store. The handler checks the store
 * named in the header, splits the document into its root fields and runs the resolver of each. A
 * resolver reads the workspace and returns a full description, from which selectFields keeps what
 * the document selected.
 */
import { z } from "zod";
import { wire } from "../../core/endpoint";
import { parseSelection, selectFields } from "../../core/graphql-document";
import { anyObject, type Fields, parse } from "../../core/schemas";
import { found, notFound } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { externalPlatformsApi } from "../../services/external-platforms";
import { describeOrder, describeStoreCustomer, describeVariant, listOrders } from "./describe-order";
import { listCatalogue } from "./products";

const STORE_HEADER = "X-External-Account-UUID";
const POLICIES = ["Refund policy", "Shipping policy", "Privacy policy"];

/** Reduces a global id such as "gid://shopify/Order/7" to its last segment. */
const byGlobalId = z.object({ id: z.string().transform((id) => id.split("/").at(-1) ?? "") });

const findOrder = (workspace: Workspace, id: string) => listOrders(workspace).find(({ order_id }) => order_id === id);

/** The root fields of the GraphQL schema. */
const RESOLVERS: Record<string, (workspace: Workspace, variables: Fields) => unknown> = {
  // Resolvers take their input from the variables of the operation and not from arguments in the
  // document, so a document must name its variables as the schema here does: `id` for this one.
  order(workspace, variables) {
    const { id } = parse(byGlobalId, variables);
    const order = findOrder(workspace, id);
    return order && describeOrder(order, workspace.orderStates.get(id));
  },

  // An unknown order is reported in userErrors as part of a normal answer, and does not fail the
  // request.
  orderUpdate(workspace, variables) {
    const { id, note } = parse(byGlobalId.extend({ note: z.string() }), variables);
    const order = findOrder(workspace, id);
    if (!order) return { order: null, userErrors: [{ field: ["id"], message: "Order does not exist" }] };
    // Replaces the note alone, so payment and shipping details in the state survive. An order
    // without a state gets one that holds just the note.
    const state = { ...workspace.orderStates.get(id), note };
    workspace.orderStates.set(id, state);
    return { order: describeOrder(order, state), userErrors: [] };
  },

  productVariant(_, variables) {
    const { id } = parse(byGlobalId, variables);
    const line = listCatalogue().find(({ variant_id }) => variant_id === id);
    return line ? describeVariant(line) : null;
  },

  // Understands a search by exact e-mail, with or without the "email:" prefix and regardless of
  // case. Customers without an e-mail do not match, and `first` cuts the list after filtering.
  customers(workspace, variables) {
    const { query, first } = parse(z.object({ query: z.string(), first: z.int().min(0) }), variables);
    const email = query.replace(/^email:/, "").toLowerCase();
    const matching = [...workspace.customers.values()].filter((customer) => customer.email?.toLowerCase() === email);
    return { edges: matching.slice(0, first).map((customer) => ({ node: describeStoreCustomer(customer) })) };
  },

  // Type and address derive from the title: "Refund policy" gives REFUND_POLICY and a path ending
  // in refund-policy.
  shop: () => ({
    shopPolicies: POLICIES.map((title) => ({
      title,
      type: title.toUpperCase().replaceAll(" ", "_"),
      url: `https://birchandbloom.example/policies/${title.toLowerCase().replaceAll(" ", "-")}`,
    })),
  }),
};

export const endpoints = [
  externalPlatformsApi.post("/shopify/graphql", {
    body: z.object({ query: z.string(), variables: anyObject.nullish() }),
    response: wire<{ data: Fields }>(),
    handle({ workspace, body, c }) {
      // A missing or unknown header, a store of another platform and an uninstalled store all end
      // in the same not-found error.
      const store = workspace.externalAccounts.find(({ uuid }) => uuid === c.req.header(STORE_HEADER));
      if (store?.platform !== "shopify" || store.uninstalled_at) throw notFound("Store");
      const data = Object.entries(parseSelection(body.query)).map(([name, selection]) => {
        // The own-property check keeps inherited names such as toString from passing for
        // resolvers. One unknown field fails the whole request, including the fields beside it.
        const resolve = found(Object.hasOwn(RESOLVERS, name) ? RESOLVERS[name] : undefined, `Field \`${name}\``);
        return [name, selectFields(resolve(workspace, body.variables ?? {}), selection)];
      });
      return { data: Object.fromEntries(data) };
    },
  }),
];
