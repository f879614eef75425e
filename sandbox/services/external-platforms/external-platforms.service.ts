/*
 * Answers GraphQL requests for a connected shop from the workspace's own orders and customers. A
 * request passes `requireStore`, its query is parsed into a selection, and each top-level field is
 * read through `roots` and cut down by `selectFields`. The readers can therefore return more than
 * was asked for. The store only decides whether the request is let in: the readers never see it,
 * so every store answers with the same data.
 */
import type { Backend } from "../../backend";
import { type Fields, getNumber, getOptionalObject, getText } from "../../fields";
import { notFound } from "../../service-error";
import { parseSelection, selectFields } from "../graphql-document";
import { answer, createService, readJson, requireAccount, type SandboxContext } from "../service";
import { describeOrder, describeStoreCustomer, listOrders } from "./describe-order";

const STORE_HEADER = "X-External-Account-UUID";
const POLICIES = ["Refund policy", "Shipping policy", "Privacy policy"];

/** The shops that the business has connected, each behind its own software's GraphQL. */
export const createExternalPlatformsService = (backend: Backend) =>
  createService(
    backend,
    ({ type, message }) => ({ errors: [{ message, extensions: { code: type } }] }),
    (service) => {
      // An unknown id, another platform and an uninstalled store all end in the same error.
      function requireStore(c: SandboxContext) {
        requireAccount(backend, c);
        const uuid = c.req.header(STORE_HEADER);
        const store = backend.workspace.externalAccounts.find((account) => account.uuid === uuid);
        if (store?.platform !== "shopify" || store.uninstalled_at) throw notFound("Store");
        return store;
      }

      function findOrder(globalId: string) {
        // Takes what follows the last slash: "Order/1001" gives "1001", and a plain "1001" stays
        // as it is.
        const id = globalId.split("/").at(-1) ?? "";
        const order = listOrders(backend.workspace).find(({ order_id }) => order_id === id);
        return order && describeOrder(order, backend.workspace.orderNotes.get(id));
      }

      function updateOrder(variables: Fields) {
        const id = getText(variables, "id");
        const order = findOrder(id);
        // An unknown order is reported inside the data, as `userErrors`, and not thrown, so the
        // other fields of the query are still answered.
        if (!order) return { order: null, userErrors: [{ field: ["id"], message: "Order does not exist" }] };
        const note = getText(variables, "note");
        // The key must be derived just as in `findOrder`, or the note won't be found on the next
        // read. `order` was described before this, so the answer puts the new note over the old
        // one.
        backend.workspace.orderNotes.set(id.split("/").at(-1) ?? "", note);
        return { order: { ...order, note }, userErrors: [] };
      }

      // The variant's id is looked up as an order's id, and the variant is made from that order's
      // first line. The price is the total of the whole order.
      function findVariant(globalId: string) {
        const id = globalId.split("/").at(-1);
        const order = listOrders(backend.workspace).find(({ order_id }) => order_id === id);
        if (!order) return null;
        const [line] = describeOrder(order, undefined).lineItems.edges;
        const product = { title: "House plant", onlineStorePreviewUrl: "https://birchandbloom.example/plants" };
        // The line is spread first so that the title and product below replace its own. An order
        // without lines still gives a variant, with just these fields.
        return {
          ...line?.node,
          title: "Default",
          product: { ...product, featuredMedia: null },
          contextualPricing: { price: { amount: order.total_price } },
        };
      }

      function findCustomers(variables: Fields) {
        // Only a leading `email:` is dropped. The rest must equal the whole address, apart from
        // case, and customers without an address never match.
        const email = getText(variables, "query")
          .replace(/^email:/, "")
          .toLowerCase();
        const found = [...backend.workspace.customers.values()].filter(
          (customer) => customer.email?.toLowerCase() === email,
        );
        const nodes = found.slice(0, getNumber(variables, "first")).map(describeStoreCustomer);
        return { edges: nodes.map((node) => ({ node })) };
      }

      const roots: Record<string, (variables: Fields) => unknown> = {
        order: (variables) => findOrder(getText(variables, "id")),
        orderUpdate: updateOrder,
        productVariant: (variables) => findVariant(getText(variables, "id")),
        customers: findCustomers,
        // "Refund policy" gets the type "REFUND_POLICY" and a path that ends in "refund-policy".
        shop: () => ({
          shopPolicies: POLICIES.map((title) => ({
            title,
            type: title.toUpperCase().replaceAll(" ", "_"),
            url: `https://birchandbloom.example/policies/${title.toLowerCase().replaceAll(" ", "-")}`,
          })),
        }),
      };

      service.post("/shopify/graphql", async (c) => {
        requireStore(c);
        const body = await readJson(c);
        const variables = getOptionalObject(body, "variables") ?? {};
        const selection = parseSelection(getText(body, "query"));
        const data = Object.entries(selection).map(([name, below]) => {
          // `hasOwn` keeps inherited names such as `toString` from passing as fields.
          const read = Object.hasOwn(roots, name) ? roots[name] : undefined;
          // One unknown field fails the whole request, but fields are read in order, so an
          // `orderUpdate` ahead of it has already stored its note.
          if (!read) throw notFound(`Field \`${name}\``);
          return [name, selectFields(read(variables), below)];
        });
        return answer(c, { data: Object.fromEntries(data) });
      });
    },
  );
