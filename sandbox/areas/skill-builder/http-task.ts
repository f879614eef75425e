/*
 * Answers the trial of an HTTP step from the workspace's own orders. `tryHttpTask` fills the
 * references in the address and checks the host, then `respondAsExample` picks a status and a
 * body, from which a schema is built for later steps. References are filled from the values that
 * came with the trial.
 */
import { z } from "zod";
import { buildSchemaFromSample } from "@/services/skill-builder/variable-source";
import type { HttpTaskRequest, HttpTaskTrialResult } from "@/services/workflows/http-tasks.types";
import { quoteReferences } from "@/services/workflows/quote-references";
import { ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { describeOrder } from "../stores/describe-order";

/*
 * Nothing is sent anywhere. The sandbox plays the business's own system at every host that is reserved for examples:
 * `/orders` lists the newest orders, `/orders/status?number=48212` shows one, and a request that changes something gets
 * back what it sent.
 */

const EXAMPLE_HOST = /(^|\.)example(\.com)?$/;
const LISTED_ORDERS = 120;
/**
 * Spaces inside the braces aren't part of the name: `${ number }` refers to "number".
 */
const REFERENCE = /\$\{\s*([^}]*?)\s*\}/g;

const texts = z.record(z.string(), z.string());
const httpRequest = z.object({
  method: z.enum(["GET", "POST", "PUT", "PATCH", "DELETE"]),
  url: z.string(),
  params: texts,
  headers: texts,
  body: z.string(),
});
/**
 * Only success counts as an answer here: a status of 404 is refused, although a trial may return
 * it.
 */
export const httpTaskAnswer = z.object({
  request: httpRequest,
  response: z.object({ status: z.int().min(200).max(299) }),
});
export const httpTrial = z.object({ request: httpRequest, values: texts });

type Values = z.output<typeof texts>;

/**
 * A name without a value keeps its reference in the text, so it stays visible in the result. An
 * empty value does replace it.
 */
const fill = (text: string, values: Values): string =>
  text.replace(REFERENCE, (reference, name: string) =>
    Object.hasOwn(values, name) ? (values[name] ?? "") : reference,
  );

function fillBody(text: string, values: Values): unknown {
  try {
    // Values go in after parsing, so quotes or line breaks in them can't break the JSON. Only
    // string values are filled, and they stay strings; property names are left as they are.
    return JSON.parse(quoteReferences(text), (_, value) => (typeof value === "string" ? fill(value, values) : value));
  } catch {
    // A body that isn't JSON is filled as plain text.
    return fill(text, values);
  }
}

/**
 * Newest first. `created_at` is compared as text, which works while the dates share one sortable
 * format.
 */
const listOrders = ({ customers, orderStates }: Workspace) =>
  [...customers.values()]
    .flatMap(({ orders = [] }) => orders)
    .toSorted((a, b) => b.created_at.localeCompare(a.created_at))
    .map((order) => {
      const { displayFulfillmentStatus } = describeOrder(order, orderStates.get(order.order_id));
      const { order_number: number, created_at, total_price: total, currency } = order;
      return { number, status: displayFulfillmentStatus.toLowerCase(), created_at, total: Number(total), currency };
    });

function respondAsExample(
  workspace: Workspace,
  request: HttpTaskRequest,
  values: Values,
): [status: number, body: unknown] {
  const { method, params, body } = request;
  // Can't throw here, because `tryHttpTask` has already parsed the same filled address.
  const { pathname } = new URL(fill(request.url, values));
  if (method !== "GET") return [200, { received: body ? fillBody(body, values) : null }];
  const orders = listOrders(workspace);
  if (pathname === "/orders") return [200, orders.slice(0, LISTED_ORDERS)];
  // The "#" is dropped on both sides, so "48212" finds order "#48212". The search covers all
  // orders, not just the 120 that the list shows.
  const wanted = fill(params.number ?? "", values).replace(/^#/, "");
  const order = orders.find(({ number }) => number.replace(/^#/, "") === wanted);
  if (pathname === "/orders/status" && order) return [200, order];
  return [
    404,
    { error: "not_found", message: `There is no ${pathname === "/orders/status" ? "such order" : "such page"}.` },
  ];
}

/** Tries out the request of an HTTP step. */
export function tryHttpTask(
  workspace: Workspace,
  { request, values }: z.output<typeof httpTrial>,
): HttpTaskTrialResult {
  const url = fill(request.url, values);
  // `canParse` has to come first, as `new URL` throws on a bad address. "example.com" and
  // "api.example.com" pass, "myexample.com" doesn't: the name must start the host or follow a dot.
  if (!URL.canParse(url) || !EXAMPLE_HOST.test(new URL(url).hostname))
    throw new ServiceError("unreachable", "There was no response", { status: 502 });
  const [response_status_code, response_body] = respondAsExample(workspace, request, values);
  return { response_status_code, response_body, schema: buildSchemaFromSample(response_body) };
}
